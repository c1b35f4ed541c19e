import {expect, it} from 'vitest';
import {canLoadLater} from './load-errors';

it.each([
  ['a lost connection', Object.assign(new Error('AJAXError: Failed to fetch (0)'), {status: 0}), true],
  ['a server error', Object.assign(new Error('AJAXError: Bad Gateway (502)'), {status: 502}), true],
  ['a connection that breaks off', new TypeError('network error'), true],
  ['a missing file', Object.assign(new Error('AJAXError: Not Found (404): /fetch'), {status: 404}), false],
  ['an invalid style', new Error('layers[0]: missing required property "type"'), false],
])('decides whether to load the map again after %s', (_, error, expected) => {
  expect(canLoadLater(error)).toBe(expected);
});
