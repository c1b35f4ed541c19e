const {createHash} = require('node:crypto');
const {existsSync, readdirSync, readFileSync} = require('node:fs');
const path = require('node:path');

const PACKAGES = path.join(__dirname, '../packages');

/** `export {a, b as c} from './src/room'`; whole lines of types are for the compiler. */
const PASSED_ON = /^export \{([^}]*)\} from '([^']+)';/gm;

const read = file => (existsSync(file) ? readFileSync(file, 'utf8') : '');

const readDoor = file => {
  const text = read(file);
  const register = read(path.join(path.dirname(file), 'register.ts'));
  const rooms = new Map();
  // A door that does something while it loads must be gone through, unless that is done with the feature's loading.
  if (text.match(/^import '.*$/gm)?.some(line => !register.includes(line))) return rooms;
  for (const [, names, room] of text.matchAll(PASSED_ON)) {
    for (const part of names.split(',')) {
      const [name, shownAs = name] = part.trim().split(/\s+as\s+/);
      if (name) rooms.set(shownAs, {name, room});
    }
  }
  return rooms;
};

const doors = new Map();

const roomOf = (door, shownAs) => {
  const [, id, kind = 'index'] = /^@lmco\/([^/]+)(?:\/(views))?$/.exec(door) ?? [];
  if (id === undefined) return undefined;
  const folder = path.join(PACKAGES, id);
  const file = path.join(folder, `${kind}.ts`);
  if (!doors.has(file)) doors.set(file, readDoor(file));
  const found = doors.get(file).get(shownAs);
  if (found === undefined) return undefined;
  const {name, room} = found;
  const from = room.startsWith('.') ? `@lmco/${id}/${path.posix.normalize(room)}` : room;
  // A door may pass on what stands in another one.
  return roomOf(from, name) ?? {name, from};
};

/**
 * Lets the bundle go straight to the room behind a door. Else everything that any screen takes through the door would
 * come with the first screen, since a door is one module.
 */
const straightThroughDoors = ({types: t}) => ({
  visitor: {
    ImportDeclaration(importPath) {
      const {source, specifiers, importKind} = importPath.node;
      if (importKind === 'type' || !source.value.startsWith('@lmco/')) return;
      const direct = [];
      const kept = specifiers.filter(specifier => {
        if (!t.isImportSpecifier(specifier) || specifier.importKind === 'type') return true;
        const target = roomOf(source.value, specifier.imported.name ?? specifier.imported.value);
        if (target === undefined) return true;
        const taken = t.importSpecifier(specifier.local, t.identifier(target.name));
        direct.push(t.importDeclaration([taken], t.stringLiteral(target.from)));
        return false;
      });
      if (direct.length === 0) return;
      if (kept.length > 0) direct.push(t.importDeclaration(kept, source));
      importPath.replaceWithMultiple(direct);
    },
  },
});

/**
 * The bundler leaves out what a file imports without a name, unless that stands first: texts and handlers would be
 * missing in the browser alone.
 */
const namelessFirst = ({types: t}) => ({
  visitor: {
    Program({node: {body}}) {
      const nameless = body.find(
        statement =>
          t.isImportDeclaration(statement) &&
          statement.importKind !== 'type' &&
          statement.specifiers.length === 0,
      );
      if (nameless && nameless !== body[0]) body.unshift(t.cloneNode(nameless));
    },
  },
});

/** Changes with every door: what was bundled before may have gone through it another way. */
const versionOfDoors = () => {
  const hash = createHash('sha1').update(readFileSync(__filename));
  for (const id of readdirSync(PACKAGES).sort()) {
    for (const door of ['index.ts', 'views.ts']) {
      const file = path.join(PACKAGES, id, door);
      if (existsSync(file)) hash.update(JSON.stringify([id, door, ...readDoor(file)]));
    }
  }
  return hash.digest('hex');
};

module.exports = {namelessFirst, straightThroughDoors, versionOfDoors};
