/*
 * Lays out its children in a centred pressable row that fades while pressed. During loading, the
 * same row stays mounted and only its content is swapped for a loader.
 */
import {createStyleSheet, useStyles} from '@lmco/core-theme';
import type {PropsWithChildren} from 'react';
import {Loader} from '../loading/loader';
import {PressArea} from '../pressing/press-area';

export interface FlatButtonProps extends PropsWithChildren {
  onPress?: () => void;
  /** Shows a loader instead of the children. */
  showLoader?: boolean;
}

/** A pressable row without a background. */
export const FlatButton = ({onPress, showLoader = false, children}: FlatButtonProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PressArea
      onPress={() => onPress?.()}
      isLoading={showLoader}
      style={({pressed}) => [styles.row, pressed && styles.pressed]}
    >
      {showLoader ? <Loader size="s" /> : children}
    </PressArea>
  );
};

/**
 * The minimum height keeps the row from shrinking when a small loader replaces the children.
 * Children taller than 48 still change the height.
 */
const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {...components.rowAI, justifyContent: 'center', minHeight: 48, gap: paddings.x4},
  pressed: {opacity: 0.6},
}));
