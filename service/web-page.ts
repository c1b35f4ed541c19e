import type {FastifyInstance} from 'fastify';
import {isLoopbackOrigin} from './control';
import {pageFont} from './page-font';

const style = `${pageFont}
  * {box-sizing: border-box; margin: 0}
  body {font: 16px/1.5 Onest, system-ui, sans-serif; color: #24282b; background: #ebeef1; padding: 24px 16px}
  main {max-width: 420px; margin: 0 auto; background: #fff; border-radius: 24px; padding: 24px}
  .name {color: #4d565c; font-size: 13px; margin-bottom: 16px}
  h1 {font-size: 24px; line-height: 1.25; font-weight: 600; margin-bottom: 8px}
  p, small {color: #4d565c}
  fieldset {border: 0; padding: 0; margin: 20px 0}
  legend {padding: 0 0 4px}
  .client {display: flex; gap: 12px; align-items: center; min-height: 56px; border-top: 1px solid #dce3e8; padding: 8px 0}
  .client small {display: block}
  .field {display: block; margin-bottom: 12px}
  p + .field {margin-top: 16px}
  .field input {display: block; width: 100%; font: inherit; padding: 12px; border: 1px solid #b4c0c9; border-radius: 12px}
  button {display: block; width: 100%; min-height: 52px; margin-top: 12px; border: 0; border-radius: 26px;
    font: inherit; font-weight: 600; color: inherit; background: #4be340; cursor: pointer}
  button.other {background: #f2f5f7}
  footer {max-width: 420px; margin: 16px auto; font-size: 14px; text-align: center; color: #4d565c}`;

interface Page {
  /** The name above the page, such as the bank's. */
  name: string;
  title: string;
  body: string;
  footer: string;
}

/** Makes a web page that the local service shows in a browser. */
export const makePage = ({name, title, body, footer}: Page) => `<!doctype html>
<html lang="ru">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title}</title>
<style>${style}</style>
<main><div class="name">${name}</div>${body}</main>
<footer>${footer}</footer>`;

const htmlEntities: Readonly<Record<string, string>> = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
};
export const escapeHtml = (value: string) => value.replace(/[&<>"]/g, char => htmlEntities[char]!);

/** Makes hidden fields, which a form sends back unchanged. */
export const hiddenFields = (fields: Readonly<Record<string, string>>) =>
  Object.entries(fields)
    .map(([name, value]) => `<input type="hidden" name="${name}" value="${escapeHtml(value)}">`)
    .join('');

export const withQuery = (address: string, query: readonly (readonly [name: string, value: string])[]) =>
  `${address}${address.includes('?') ? '&' : '?'}${new URLSearchParams(query.map(([...pair]) => pair))}`;

export const APP_SCHEME = 'lumeco:';

/** Whether an address belongs to the app. Customers are never redirected to other addresses. */
export const isAppAddress = (address: string, path: RegExp): boolean => {
  if (!URL.canParse(address)) return false;
  const {protocol, origin, pathname, host} = new URL(address);
  return protocol === APP_SCHEME
    ? path.test(`/${host}${pathname}`)
    : isLoopbackOrigin(origin) && path.test(pathname);
};

export const parseForms = (pages: FastifyInstance) =>
  pages.addContentTypeParser(
    'application/x-www-form-urlencoded',
    {parseAs: 'string'},
    async (_request: unknown, body: string) => Object.fromEntries(new URLSearchParams(body)),
  );
