import {expect, it, vi} from 'vitest';
import './mouse.web';

it.each([
  ['once, though its words are drawn anew under the mouse', 'words', 1],
  ['never, if another button has taken its place', 'button', 0],
])('a button is pressed %s', (_, renewed, times) => {
  document.body.innerHTML = '<div><div role="button" tabindex="0"><span>129 ₽</span></div></div>';
  const [button, words] = [document.querySelector('[role]')!, document.querySelector('span')!];
  const press = vi.fn();
  document.body.onclick = press;
  words.dispatchEvent(new MouseEvent('mousedown', {bubbles: true}));
  const old = renewed === 'words' ? words : button;
  const anew = old.cloneNode(true);
  old.replaceWith(anew);
  anew.dispatchEvent(new MouseEvent('mouseup', {bubbles: true}));
  expect(press).toHaveBeenCalledTimes(times);
});
