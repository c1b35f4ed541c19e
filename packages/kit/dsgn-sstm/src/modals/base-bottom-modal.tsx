import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {combineTestID} from '@lmco/utils-views';
import {useIsScreenFocused} from '@lmco/utils-views/views';
import {memo, type PropsWithChildren, type Ref, useImperativeHandle, useRef, useState} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {Portal} from '../portal/portal';
import {Shell} from '../sheets/shell';

export interface BottomModalHandle {
  open: () => void;
  close: () => void;
}

export interface BaseBottomModalProps extends PropsWithChildren {
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
  ref?: Ref<BottomModalHandle>;
}

/** A bottom sheet as high as its content. It is opened and closed through its ref. */
export const BaseBottomModal = memo<BaseBottomModalProps>(({containerStyle, testID, ref, children}) => {
  const {styles} = useStyles(stylesheet);
  const [state, setState] = useState<'closed' | 'open' | 'leaving'>('closed');
  const isInFront = useIsScreenFocused();
  useImperativeHandle(
    ref,
    () => ({
      open: () => setState('open'),
      close: () => setState(current => (current === 'open' ? 'leaving' : current)),
    }),
    [],
  );
  if (state === 'closed') return null;
  return (
    <Portal>
      <Shell isInFront={isInFront} isOpen={state === 'open'} onClosed={() => setState('closed')}>
        <View
          style={[styles.bottom, containerStyle ?? styles.content]}
          testID={combineTestID(testID, 'BaseBottomModal')}
        >
          {children}
        </View>
      </Shell>
    </Portal>
  );
});

/**
 * Returns the ref for a `BaseBottomModal`, with functions that open and close it. They do nothing until it
 * has mounted.
 */
export const useBottomModal = () => {
  const ref = useRef<BottomModalHandle>(null);
  const [modal] = useState(() => ({
    ref,
    open: () => ref.current?.open(),
    close: () => ref.current?.close(),
  }));
  return modal;
};

const stylesheet = createStyleSheet(({paddings}, {insets}) => ({
  // The sheet already keeps clear of the system's navigation bar.
  bottom: {paddingBottom: Math.max(0, paddings.x8 - insets.bottom)},
  content: {paddingTop: paddings.x8, paddingHorizontal: paddings.x8},
}));
