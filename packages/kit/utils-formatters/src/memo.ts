/**
 * Caches each text for as long as the app runs, because lists render the same few prices and dates again and
 * again.
 */
export const memoTexts = <A, B extends string | number>(write: (a: A, b: B) => string) => {
  const known = new Map<string, string>();
  return (a: A, b: B): string => {
    const key = `${a}_${b}`;
    let text = known.get(key);
    if (text === undefined) {
      text = write(a, b);
      if (text !== '') known.set(key, text);
    }
    return text;
  };
};
