import { sequences, framesOf } from './draw/frames';
import { pictures } from './pictures';

const head =
  '// Written by `npx tsx tools/art/make.ts` from the table in tools/art; change the table, not this file.\n\n';
const load = (file: string) => `require('@/images/${file}')`;

/** Returns a row of the registry, formatted as the code formatter would format it. */
function entry(name: string, file: string) {
  const row = `  ${name}: () => ${load(file)},\n`;
  return row.length > 121 ? row.replace('=> ', '=>\n    ') : row;
}

/** Returns the source files that map each picture's name to its file. */
export function registryFiles() {
  const files = new Map<string, string>();
  for (const [part, rows] of Object.entries(pictures)) {
    const lines = rows.map(([name, file]) => entry(name, file));
    if (part === 'today') lines.push(entry('CalloutAnimation', callout));
    const title = part.charAt(0).toUpperCase() + part.slice(1);
    files.set(`images${title}.ts`, `${head}export const ${part} = {\n${lines.join('')}};\n`);
  }
  const lists = sequences.map((sequence) => {
    const lines = framesOf(sequence).map(({ file }) => `    ${load(file)},\n`);
    return `  ${sequence.name}: () => [\n${lines.join('')}  ],\n`;
  });
  files.set('imagesSequences.ts', `${head}export const sequences = {\n${lists.join('')}};\n`);
  return files;
}

/** The frames of the callout as one animated picture. */
export const callout = 'today/callout_animations/android_callout.webp';
