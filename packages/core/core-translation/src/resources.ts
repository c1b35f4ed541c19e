/** Keys can be nested or contain dots: `{buttons: {ok: 'Ок'}}` and `{'buttons.ok': 'Ок'}` are the same. */
export type Texts = {readonly [key: string]: string | Texts | readonly string[]};

export type Resources = {readonly ru: {readonly translation: Texts}};

const texts: Record<string, Texts[string]> = {};

/** All texts of the app, by the namespace of their package. */
export const resources: Resources = {ru: {translation: texts}};

const merge = (old: Texts[string] | undefined, added: Texts[string]): Texts[string] => {
  if (typeof old !== 'object' || typeof added !== 'object') return added;
  const merged: Record<string, Texts[string]> = {...(old as Texts)};
  for (const key of Object.keys(added)) merged[key] = merge(merged[key], (added as Texts)[key]!);
  return merged;
};

/** Adds texts. An existing text with the same key is replaced. */
export const addResource = ({ru}: Resources): void => {
  for (const namespace of Object.keys(ru.translation))
    texts[namespace] = merge(texts[namespace], ru.translation[namespace]!);
};

export const findText = (node: Texts[string], key: string): string | undefined => {
  if (typeof node === 'string') return undefined;
  const table = node as Texts;
  if (Object.hasOwn(table, key)) {
    const found = table[key];
    return typeof found === 'string' ? found : undefined;
  }
  for (let point = key.indexOf('.'); point !== -1; point = key.indexOf('.', point + 1)) {
    const head = key.slice(0, point);
    const found = Object.hasOwn(table, head) ? findText(table[head]!, key.slice(point + 1)) : undefined;
    if (found !== undefined) return found;
  }
  return undefined;
};
