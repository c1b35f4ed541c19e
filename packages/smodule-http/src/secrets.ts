const SECRET_VALUE =
  /([\w-]{0,30}(?:token|key|password)|authorization)(["'\\]*\s*(?:[=:]|%3d)\s*["'\\]*)([^"'\\&\s,}]+)/gi;
const SESSION_PATH = /(\bsessions\/)(?!current\b)[^/?#&"\s]+/g;

/** Reports leave the app: tokens and keys stay behind, in addresses, in bodies and in what describes a request. */
export const maskSecrets = (text: string): string =>
  text.replace(SECRET_VALUE, '$1$2***').replace(SESSION_PATH, '$1***');
