// Reads the definitions of Expo's modules, which look alike in Swift and Kotlin:
//   Name("ExpoVideo")  AsyncFunction("play") { … }  View(VideoView.self) { Prop("player") { … } }
import { basename, join } from 'node:path';
import type { ExpoModule, Platform } from '../messages';
import { filesIn, findAll, readCode, PACKAGES } from './files';

interface Members {
  name?: string;
  functions: string[];
  asyncFunctions: string[];
  constants: string[];
  properties: string[];
  props: string[];
  events: string[];
}

type Definition = ExpoModule & { name?: string };

/** Values of string constants by name, for definitions such as `AsyncFunction(GET_TOKEN)`. */
type Constants = Map<string, string>;

const DEFINITION = { ios: /func definition\(\)\s*->\s*ModuleDefinition\s*\{/, android: /ModuleDefinition\s*\{/ };

const LISTS: Record<string, keyof Omit<Members, 'name'>> = {
  Function: 'functions',
  StaticFunction: 'functions',
  AsyncFunction: 'asyncFunctions',
  StaticAsyncFunction: 'asyncFunctions',
  Constant: 'constants',
  Constants: 'constants',
  Property: 'properties',
  Prop: 'props',
  Events: 'events',
};

/** A brace, a string, or the start of a call that defines a member. */
const PART = new RegExp(
  String.raw`[{}]|"(?:[^"\\]|\\.)*"|\b(Name|View|Class|${Object.keys(LISTS).join('|')})\s*(?:<[^>(]*>)?\(`,
  'g',
);

const noMembers = (): Members => ({
  functions: [],
  asyncFunctions: [],
  constants: [],
  properties: [],
  props: [],
  events: [],
});

function namesIn(args: string, constants: Constants) {
  const parts = Array.from(args.matchAll(/"([^"]*)"|([A-Za-z_][\w.]*)/g));
  return parts.flatMap(([, text, constant = '']) => text ?? constants.get(constant.split('.').pop()!) ?? []);
}

/** Returns the arguments of a call. `from` is the index after its opening parenthesis. */
function argumentsAt(code: string, from: number) {
  let depth = 1;
  let end = from;
  while (depth && end < code.length) {
    if (code[end] === '(') depth++;
    if (code[end] === ')') depth--;
    end++;
  }
  return { args: code.slice(from, end - 1), end };
}

function parseDefinition(code: string, from: number, constants: Constants): Definition {
  const module = noMembers();
  const views: Record<string, Members> = {};
  const classes: Record<string, Members> = {};
  /** The module and, inside it, the view or class that is being read. New members belong to the last entry. */
  const owners = [{ members: module, depth: 0 }];
  let next: Members | undefined;
  let depth = 0;
  const parts = new RegExp(PART);
  parts.lastIndex = from;
  for (let part = parts.exec(code); part; part = parts.exec(code)) {
    const [text, word] = part;
    if (text === '{') {
      depth++;
      if (next) owners.push({ members: next, depth });
      next = undefined;
    } else if (text === '}') {
      if (owners.length > 1 && owners.at(-1)!.depth === depth) owners.pop();
      if (--depth <= 0) break;
    } else if (word) {
      const { members } = owners.at(-1)!;
      const { args, end } = argumentsAt(code, parts.lastIndex);
      parts.lastIndex = end;
      next = undefined;
      const type = args.replace(/::class|\.self/g, '').trim();
      if (word === 'Name') [members.name] = namesIn(args, constants);
      else if (word === 'View') next = views[type] = noMembers();
      else if (word === 'Class')
        next = classes[type.startsWith('"') ? namesIn(type, constants)[0]! : type] = noMembers();
      else if (word === 'Constants') members.constants.push(...findAll(args, /"(\w+)"\s*(?:to|:)/g));
      else if (word === 'Events') members.events.push(...namesIn(args, constants));
      else members[LISTS[word]!].push(...namesIn(args.split(',')[0]!, constants).slice(0, 1));
    }
  }
  return { ...module, views, classes };
}

export function readExpoModules(platform: Platform, packages: string[]) {
  const constants: Constants = new Map();
  const modules: Record<string, ExpoModule> = {};
  for (const name of packages) {
    const paths = [...filesIn(join(PACKAGES, name, platform), platform === 'ios' ? /\.swift$/ : /\.kt$/)];
    const files = paths.map((path) => ({ path, code: readCode(path) }));
    for (const { code } of files) {
      for (const [, constant, text] of code.matchAll(/(?:val|let)\s+(\w+)\s*(?::\s*String)?\s*=\s*"([^"]*)"/g))
        constants.set(constant!, text!);
      for (const [, constant, text] of code.matchAll(/\b([A-Z_]{3,})\("([^"]*)"\)/g))
        if (!constants.has(constant!)) constants.set(constant!, text!);
    }
    for (const { path, code } of files) {
      const at = code.search(DEFINITION[platform]);
      if (at < 0) continue;
      const { name: given, ...module } = parseDefinition(code, code.indexOf('{', at), constants);
      const key = given ?? basename(path).replace(/(Module)?\.\w+$/, '');
      const known = modules[key];
      if (known) {
        Object.assign(known.views, module.views);
        known.functions.push(...module.functions);
        known.asyncFunctions.push(...module.asyncFunctions);
      } else modules[key] = module;
    }
  }
  return modules;
}
