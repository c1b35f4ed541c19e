/**
 * Caches each text for as long as the app runs, because lists render the same few prices and dates again and
 * again.
 */
export const cacheTexts = <A, B extends string | number>(write: (a: A, b: B) => string) => {
  const cache = new Map<string, string>();
  return (a: A, b: B): string => {
    const key = `${a}_${b}`;
    let text = cache.get(key);
    if (text === undefined) {
      text = write(a, b);
      if (text !== '') cache.set(key, text);
    }
    return text;
  };
};
