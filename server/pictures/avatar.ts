import { chance } from './chance';

const GROUNDS = ['#FFD9C7', '#CFE8E0', '#FCE3A5', '#D9D2F3', '#CDE3F8', '#F8CFDA', '#DDE8C5'];
const SKINS = ['#F7D3BB', '#EDB98F', '#D49A6A', '#A8704A', '#7A4B2E', '#F3C7A6'];
const HAIRS = ['#2B1D17', '#5B3A22', '#A8642E', '#D9A441', '#8C8C93', '#191a24', '#B5452C'];
const SHIRTS = ['#F26B4E', '#2F6690', '#3E8E7E', '#7A4EAB', '#E0A030', '#22374E', '#D9539A'];

const BEARDED = new Set(['dov', 'hugo', 'nils']);

/** Each function returns the hair behind the head and the hair in front of it. */
const CUTS: ((hair: string) => [string, string])[] = [
  (hair) => ['', `<path d="M82 118C78 62 178 62 174 118C160 92 118 88 82 118Z" fill="${hair}"/>`],
  (hair) => [
    `<path d="M72 120C66 50 190 50 184 120V196H72Z" fill="${hair}"/>`,
    `<path d="M84 116C88 74 168 74 172 116C146 108 130 96 122 84C116 100 102 110 84 116Z" fill="${hair}"/>`,
  ],
  (hair) => [
    `<circle cx="128" cy="58" r="24" fill="${hair}"/>`,
    `<path d="M82 120C78 66 178 66 174 120C166 94 90 94 82 120Z" fill="${hair}"/>`,
  ],
  (hair) => [
    [86, 104, 128, 152, 170]
      .map((x, at) => `<circle cx="${x}" cy="${at % 4 ? 80 : 100}" r="26" fill="${hair}"/>`)
      .join(''),
    `<path d="M84 112C92 84 164 84 172 112C150 98 106 98 84 112Z" fill="${hair}"/>`,
  ],
  (hair) => [
    '',
    `<path d="M80 122C72 70 150 52 176 92C180 102 178 112 174 122C168 100 140 104 112 94C98 96 86 104 80 122Z" fill="${hair}"/>`,
  ],
  (hair) => [
    `<path d="M74 122C68 54 188 54 182 122C186 150 178 160 170 162H86C78 160 70 150 74 122Z" fill="${hair}"/>`,
    `<path d="M82 122C84 76 172 76 174 122C160 100 96 100 82 122Z" fill="${hair}"/>`,
  ],
];

/** Draws a face that depends only on the name. */
export function drawAvatar(name: string) {
  const luck = chance(`face ${name}`);
  const [ground, skin, hair, shirt] = [GROUNDS, SKINS, HAIRS, SHIRTS].map((colors) => luck.one(colors)) as [
    string,
    string,
    string,
    string,
  ];
  const [behind, front] = luck.one(CUTS)(hair);
  const glasses =
    luck.whole(4) === 0
      ? `<g fill="none" stroke="#2a2a33" stroke-width="4"><circle cx="108" cy="132" r="14"/><circle cx="148" cy="132" r="14"/><path d="M122 130H134"/></g>`
      : '';
  const beard = BEARDED.has(name)
    ? `<path d="M86 138C88 200 168 200 170 138C164 162 150 156 128 156S92 162 86 138Z" fill="${hair}"/>`
    : '';
  const smile = luck.one(['M112 156Q128 172 144 156', 'M114 158Q130 166 144 154', 'M110 154Q128 178 146 154Z']);
  return `<svg xmlns="http://www.w3.org/2000/svg" width="256" height="256" viewBox="0 0 256 256"><rect width="256" height="256" fill="${ground}"/>
${behind}<path d="M40 256C44 206 88 200 128 200S212 206 216 256Z" fill="${shirt}"/><path d="M110 176H146V204C146 222 110 222 110 204Z" fill="${skin}"/><path d="M110 184Q128 200 146 184V192Q128 208 110 192Z" opacity="0.14"/>
<ellipse cx="128" cy="132" rx="45" ry="53" fill="${skin}"/>${beard}${front}<circle cx="109" cy="133" r="4.5" fill="#26222b"/><circle cx="147" cy="133" r="4.5" fill="#26222b"/>
<path d="${smile}" fill="${smile.endsWith('Z') ? '#fff' : 'none'}" stroke="#26222b" stroke-width="4" stroke-linecap="round" stroke-linejoin="round"/>${glasses}</svg>`;
}
