import {useCallback, useEffect, useMemo, useRef} from 'react';

type Dispatch = (message: never) => void;
type MessageMaker = ((...args: never[]) => unknown) & {readonly type?: string};

type HandlerFor<M> = M extends (data: infer Data) => unknown ? (data: Data) => void : () => void;

const isMaker = (message: unknown): message is (data: unknown) => unknown => typeof message === 'function';

/** Returns a function that turns message creators or ready messages into event handlers. */
export const useDispatch = (dispatch: Dispatch) =>
  useCallback(
    <M>(message: M): HandlerFor<M> =>
      ((data: unknown) => {
        dispatch((isMaker(message) ? message(data) : message) as never);
      }) as HandlerFor<M>,
    [dispatch],
  );

/** Like `useDispatch`, but returns the same handler for the same creator on every render. */
export const useDispatchMapper = (dispatch: Dispatch) =>
  useMemo(() => {
    const handlers = new Map<string | MessageMaker, unknown>();
    return <M extends MessageMaker>(maker: M): HandlerFor<M> => {
      const key = maker.type ?? maker;
      const known = handlers.get(key);
      if (known) return known as HandlerFor<M>;
      const handler = (data: never) => dispatch(maker(data) as never);
      handlers.set(key, handler);
      return handler as HandlerFor<M>;
    };
  }, [dispatch]);

export type AddOnDisposeCallback = (dispose: () => void) => void;

/** Collects dispose functions and calls them when the component unmounts. */
export const useDisposeOnUnmountHandler = (): {readonly addOnDisposeCallback: AddOnDisposeCallback} => {
  const disposers = useRef<(() => void)[]>([]);
  useEffect(
    () => () => {
      for (const dispose of disposers.current) dispose();
      disposers.current = [];
    },
    [],
  );
  return useMemo(
    () => ({
      addOnDisposeCallback: dispose => {
        disposers.current.push(dispose);
      },
    }),
    [],
  );
};
