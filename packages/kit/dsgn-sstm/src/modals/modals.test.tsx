import {act, type ReactNode} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {ModalContainer} from './modal-container';
import {ClosableModalContainer} from './more-containers';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const render = (modal: ReactNode) => {
  const box = document.createElement('div');
  document.body.append(box);
  act(() => createRoot(box).render(modal));
  const press = (selector: string) => act(() => box.querySelector<HTMLElement>(selector)?.click());
  return {
    pressBeside: () => press('[aria-hidden="true"]'),
    pressCross: () => press('[aria-label="Закрыть"]'),
    pressInside: () => press('p'),
  };
};

it('closes by its close button and by a press outside the card, unless both are disabled', () => {
  const clock = vi.spyOn(performance, 'now').mockReturnValue(0);
  const close = vi.fn();
  const open = render(
    <ClosableModalContainer onClosePress={close}>
      <p />
    </ClosableModalContainer>,
  );
  open.pressInside();
  // The second half of a double tap on the button that opened the card.
  open.pressBeside();
  expect(close).not.toHaveBeenCalled();
  clock.mockReturnValue(600);
  open.pressBeside();
  open.pressCross();
  expect(close).toHaveBeenCalledTimes(2);

  const busy = render(<ClosableModalContainer onClosePress={close} isCloseButtonDisabled />);
  busy.pressBeside();
  busy.pressCross();
  expect(close).toHaveBeenCalledTimes(2);
});

it('renders the header that the modalHeader property describes', () => {
  const close = vi.fn();
  const withHeader = render(
    <ModalContainer modalHeader={{type: 'Header', leftButton: {icon: 'lineCross16', onPress: close}}} />,
  );
  withHeader.pressBeside();
  expect(close).not.toHaveBeenCalled();
  withHeader.pressCross();
  const withSheetHeader = render(
    <ModalContainer modalHeader={{type: 'BottomSheetHeader', hasCloseButton: true, onClosePress: close}} />,
  );
  withSheetHeader.pressCross();
  expect(close).toHaveBeenCalledTimes(2);
});
