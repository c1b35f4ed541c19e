import type {SharedValue} from '@lmco/core-animation/views';
import {useFocusedEffect} from '@lmco/utils-views/views';
import {type PropsWithChildren, useState} from 'react';
import {VisibilityDetector} from './visibility-detector';

type Props = PropsWithChildren<{
  /** How far the page around it is scrolled. */
  readonly scrollY: SharedValue<number>;
  readonly onChange: (isOnScreen: boolean) => void;
}>;

/** Tells whether the customer has its content before them: nobody sees what another page covers. */
export const Watched = ({scrollY, onChange, children}: Props) => {
  const [isInSight, setInSight] = useState(false);
  useFocusedEffect(() => {
    onChange(isInSight);
    return () => onChange(false);
  }, [onChange, isInSight]);
  return (
    <VisibilityDetector scrollY={scrollY} callback={setInSight}>
      {children}
    </VisibilityDetector>
  );
};
