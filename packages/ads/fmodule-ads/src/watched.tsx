import type {SharedValue} from '@lmco/core-animation/views';
import {useIsFocused} from '@lmco/smodule-navigation/views';
import {type PropsWithChildren, useEffect, useState} from 'react';
import {VisibilityDetector} from './visibility-detector';

type Props = PropsWithChildren<{
  /** How far the page around it is scrolled. */
  readonly scrollY: SharedValue<number>;
  readonly onChange: (isOnScreen: boolean) => void;
}>;

/** Tells whether the customer has its content before them: nobody sees what another page covers. */
export const Watched = ({scrollY, onChange, children}: Props) => {
  const isFocused = useIsFocused();
  const [isInSight, setInSight] = useState(false);
  const isOnScreen = isFocused && isInSight;
  useEffect(() => onChange(isOnScreen), [onChange, isOnScreen]);
  return (
    <VisibilityDetector scrollY={scrollY} callback={setInSight}>
      {children}
    </VisibilityDetector>
  );
};
