/**
 * Returns the parameters of a URL without decoding them. Text after "#" belongs to the last value. The server
 * needs the code exactly as the bank wrote it.
 */
export const getQueryParams = (address: string): Readonly<Record<string, string>> => {
  const params: Record<string, string> = {};
  let mode: 'before' | 'key' | 'value' = 'before';
  let key = '';
  let value = '';
  for (const char of address) {
    if (char === '?') mode = 'key';
    else if (mode === 'before') continue;
    else if (char === '=') mode = 'value';
    else if (char === '&') {
      params[key] = value;
      key = '';
      value = '';
      mode = 'key';
    } else if (mode === 'key') key += char;
    else value += char;
  }
  if (key) params[key] = value;
  return params;
};
