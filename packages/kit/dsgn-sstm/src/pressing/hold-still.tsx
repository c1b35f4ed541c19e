import {createContext, type PropsWithChildren, useContext} from 'react';

export const StillContext = createContext(false);

/** Whether the form that contains this control is being saved. The control must then ignore changes. */
export const useIsStill = (): boolean => useContext(StillContext);

export interface HoldStillProps extends PropsWithChildren {
  isSaving: boolean;
}

/**
 * Wraps the controls of a form. While it is being saved they ignore typing and presses, but keep their look,
 * the focus and the keyboard. Screen readers announce them as busy.
 */
export const HoldStill = ({isSaving, children}: HoldStillProps) => {
  const isHeldAround = useIsStill();
  return <StillContext value={isSaving || isHeldAround}>{children}</StillContext>;
};
