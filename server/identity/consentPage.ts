import { PEOPLE } from './people';

const ENTITIES: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' };
const escape = (text: string) => text.replace(/[&<>"']/g, (sign) => ENTITIES[sign]!);

const STYLE = `
  :root { color-scheme: light dark; font: 16px/1.5 system-ui, sans-serif }
  body { max-width: 22rem; margin: 8vh auto; padding: 0 1.25rem }
  h1 { font-size: 1.4rem; line-height: 1.3 }
  fieldset { border: 1px solid #8886; border-radius: 12px; padding: .25rem 1rem; margin: 1.25rem 0 }
  fieldset label { display: flex; gap: .75rem; align-items: center; padding: .6rem 0 }
  fieldset small { display: block; opacity: .7 }
  input[type=password] { width: 100%; box-sizing: border-box; font: inherit; padding: .6rem; border-radius: 8px; border: 1px solid #8889 }
  .buttons { display: flex; flex-direction: row-reverse; gap: .75rem; margin-top: 1.25rem }
  button { flex: 1; font: inherit; padding: .7rem; border-radius: 8px; border: 1px solid #8889; background: none; color: inherit }
  button[value=allow] { background: #1a5fd0; border-color: #1a5fd0; color: #fff }
  .error { color: #d3302f }`;

const legend = { google: 'Google', facebook: 'Facebook', apple: 'Apple' } as Record<string, string>;

/**
 * Returns the page where users choose an account and allow the sign-in. "Continue" comes first in the code, so that
 * Enter presses it.
 */
export function consentPage(provider: string, request: URLSearchParams, error?: string) {
  const people = PEOPLE.map(
    ({ key, firstName, lastName, email }, n) =>
      `<label><input type="radio" name="person" value="${key}"${n ? '' : ' checked'}>
       <span>${firstName} ${lastName}<small>${email}</small></span></label>`,
  );
  const hidden = Array.from(
    request,
    ([name, value]) => `<input type="hidden" name="${escape(name)}" value="${escape(value)}">`,
  );
  return `<!doctype html><html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>Sign in</title><style>${STYLE}</style>
<h1>Sign in to Korvanta with ${escape(legend[provider] ?? provider)}</h1>
<p>This is the local stand-in for the provider. Korvanta gets the name, email address and friends of the account.</p>
<form method="post">${hidden.join('')}
<fieldset><legend>Account</legend>${people.join('')}</fieldset>
<label>Password of the local accounts <input type="password" name="password" autocomplete="current-password" autofocus></label>
${error ? `<p class="error" role="alert">${escape(error)}</p>` : ''}
<div class="buttons"><button name="answer" value="allow">Continue</button><button name="answer" value="deny">Cancel</button></div>
</form></html>`;
}
