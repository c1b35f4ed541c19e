import {createContext, type PropsWithChildren, useContext} from 'react';

export const FormSavingContext = createContext(false);

/** Whether the form that contains this control is being saved. The control must then ignore changes. */
export const useIsFormSaving = (): boolean => useContext(FormSavingContext);

export interface LockWhileSavingProps extends PropsWithChildren {
  isSaving: boolean;
}

/**
 * Wraps the controls of a form. While it is being saved they ignore typing and presses, but keep their look,
 * the focus and the keyboard. Screen readers announce them as busy.
 */
export const LockWhileSaving = ({isSaving, children}: LockWhileSavingProps) => {
  const isOuterFormSaving = useIsFormSaving();
  return <FormSavingContext value={isSaving || isOuterFormSaving}>{children}</FormSavingContext>;
};
