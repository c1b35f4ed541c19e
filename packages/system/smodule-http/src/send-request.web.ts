import type {SendRequest} from './send-request.types';

export const sendRequest: SendRequest = async (url, options) => {
  const response = await fetch(url, options);
  const headers: Record<string, string> = {};
  response.headers.forEach((value, name) => {
    headers[name.toLowerCase()] = value;
  });
  return {
    body: await response.text(),
    status: response.status,
    statusText: response.statusText,
    url: response.url,
    redirected: response.redirected,
    type: response.type,
    headers,
  };
};
