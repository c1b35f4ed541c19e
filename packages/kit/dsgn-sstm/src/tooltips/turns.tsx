import {
  createContext,
  type PropsWithChildren,
  useContext,
  useEffect,
  useId,
  useState,
  useSyncExternalStore,
} from 'react';

/**
 * Who may be seen: the one that asked last. When it goes, the one before it comes back. Who can wait lets all others go
 * first.
 */
const makeTurns = () => {
  let asking: readonly string[] = [];
  const listeners = new Set<() => void>();
  const change = (next: readonly string[]) => {
    asking = next;
    for (const listener of listeners) listener();
  };
  return {
    ask: (id: string, canWait: boolean) => {
      change(canWait ? [id, ...asking] : [...asking, id]);
      return () => change(asking.filter(other => other !== id));
    },
    hasTurn: (id: string) => asking.at(-1) === id,
    subscribe: (listener: () => void) => {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
  };
};

const TurnsContext = createContext(makeTurns());

/** Whether a tooltip may show now: two bubbles at once would say nothing. */
export const useTooltip = (isWanted: boolean, canWait = false) => {
  const id = useId();
  const {ask, hasTurn, subscribe} = useContext(TurnsContext);
  useEffect(() => (isWanted ? ask(id, canWait) : undefined), [isWanted, canWait, ask, id]);
  const read = () => hasTurn(id);
  return useSyncExternalStore(subscribe, read, read);
};

/** A part of the app whose tooltips don't wait for those of the rest. */
export const TooltipProvider = ({children}: PropsWithChildren) => {
  const [turns] = useState(makeTurns);
  return <TurnsContext value={turns}>{children}</TurnsContext>;
};
