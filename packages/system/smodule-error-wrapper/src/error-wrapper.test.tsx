import {defineModule, getSupervisor, next, regModuleDefinition} from '@lmco/core-runtime';
import {BusinessError, NetworkError} from '@lmco/smodule-http';
import {snackbarInstanceId} from '@lmco/smodule-snackbar';
import {act} from 'react';
import {createRoot, type Root} from 'react-dom/client';
import {Text} from 'react-native';
import {afterEach, beforeEach, describe, expect, it, vi} from 'vitest';
import {errorHandlerService} from '../index';
import {ErrorWrapper, type ErrorWrapperProps} from '../views';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const shown: string[] = [];
regModuleDefinition(
  defineModule<null, {data: {text: string}}>({
    id: 'smodule-snackbar',
    uniqId: 'snackbar',
    init: () => next(null),
    update: ({data}) => {
      shown.push(data.text);
      return next(null);
    },
  }),
);

const page = document.createElement('div');
let root: Root;
const render = (props: Partial<ErrorWrapperProps>) =>
  act(() =>
    root.render(
      <ErrorWrapper isLoaded={false} errorContent={error => `Ошибка: ${(error as Error).message}`} {...props}>
        <Text>Содержание</Text>
      </ErrorWrapper>,
    ),
  );

beforeEach(() => {
  getSupervisor().spawn('smodule-snackbar');
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  root = createRoot(page);
});
afterEach(() => {
  act(() => root.unmount());
  getSupervisor().dispose(snackbarInstanceId);
  shown.length = 0;
});

describe('an error before the content has loaded', () => {
  it('replaces the content, and shows no snackbar', () => {
    render({error: new Error('нет ответа')});
    expect(page.textContent).toBe('Ошибка: нет ответа');
    errorHandlerService.handleError(new Error('x'));
    expect(shown).toEqual([]);
    render({error: new Error('нет ответа'), isLoaded: true});
    expect(page.textContent).toBe('Содержание');
  });
});

describe('an error that is reported after the content has loaded', () => {
  it.each([
    [new BusinessError({message: 'Магазин закрыт'}), ['Магазин закрыт']],
    [new BusinessError({}), []],
    [new NetworkError(), []],
    [new Error('TypeError'), ['Что-то пошло не так. Попробуйте ещё раз']],
  ])('%s is shown as %j', (error, texts) => {
    render({isLoaded: true});
    errorHandlerService.handleError(error);
    expect(shown).toEqual(texts);
  });

  it('is shown by the screen that handles errors, as long as it is mounted', () => {
    render({isLoaded: true, shouldHandleErrors: false});
    errorHandlerService.handleError(new Error('x'));
    expect(shown).toEqual([]);
    render({isLoaded: true});
    errorHandlerService.handleError(new Error('x'));
    expect(shown).toHaveLength(1);
    act(() => root.unmount());
    errorHandlerService.handleError(new Error('x'));
    expect(shown).toHaveLength(1);
  });
});
