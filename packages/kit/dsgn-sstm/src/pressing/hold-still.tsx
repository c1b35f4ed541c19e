import {createContext, type PropsWithChildren, useContext} from 'react';

export const StillContext = createContext(false);

/** For what takes a change: whether the form around it is on its way to the service. */
export const useIsStill = (): boolean => useContext(StillContext);

export interface HoldStillProps extends PropsWithChildren {
  isSaving: boolean;
}

/**
 * Stands round the fields and choices of a form. What is being sent can't be changed until the answer is there: they
 * take neither letters nor presses, and keep their look, the focus and the keyboard. Readers hear that they are busy.
 */
export const HoldStill = ({isSaving, children}: HoldStillProps) => {
  const isHeldAround = useIsStill();
  return <StillContext value={isSaving || isHeldAround}>{children}</StillContext>;
};
