import {expect, it, vi} from 'vitest';
import './keep-press.web';

const draw = (name: string) => {
  const button = document.createElement('button');
  button.append(name);
  const press = vi.fn();
  button.addEventListener('click', press);
  document.body.replaceChildren(button);
  return {press, feel: (type: string) => button.dispatchEvent(new MouseEvent(type, {bubbles: true}))};
};

it('clicks the button that has replaced the pressed one after a re-render, and no other', () => {
  draw('Закрыть').feel('mousedown');
  const successor = draw('Закрыть');
  successor.feel('mouseup');
  expect(successor.press).toHaveBeenCalled();
  // The browser itself clicks a button that is still there.
  successor.press.mockClear();
  successor.feel('mousedown');
  successor.feel('mouseup');
  expect(successor.press).not.toHaveBeenCalled();

  successor.feel('mousedown');
  const other = draw('Оплатить');
  other.feel('mouseup');
  expect(other.press).not.toHaveBeenCalled();
});

it('clicks the button if only the text in it was replaced', () => {
  const {press, feel} = draw('');
  const button = document.querySelector('button')!;
  button.innerHTML = '<span>129 ₽</span>';
  button.firstElementChild!.dispatchEvent(new MouseEvent('mousedown', {bubbles: true}));
  button.innerHTML = '<span>119 ₽</span>';
  feel('mouseup');
  expect(press).toHaveBeenCalled();
});
