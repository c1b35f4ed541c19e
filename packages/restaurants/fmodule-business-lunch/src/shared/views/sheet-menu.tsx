import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {BottomSheet, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {memo, type ReactNode, useRef} from 'react';
import {View} from 'react-native';

type MenuItemProps = {readonly title: string; readonly onPress: () => void};

export const MenuItem = memo(({title, onPress}: MenuItemProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PressArea onPress={onPress} style={({pressed}) => [styles.row, pressed && styles.pressed]}>
      <Typography.BodyL>{title}</Typography.BodyL>
    </PressArea>
  );
});

type SheetMenuProps = {
  readonly title: string;
  readonly isOpen: boolean;
  readonly onClose: () => void;
  readonly testID: string;
  readonly children: ReactNode;
};

/** Bottom sheet with the actions for one item of a screen. It keeps its content while it closes. */
export const SheetMenu = ({title, isOpen, onClose, testID, children}: SheetMenuProps) => {
  const {styles} = useStyles(stylesheet);
  const rows = useRef<ReactNode>(null);
  if (isOpen) rows.current = children;
  return (
    <BottomSheet
      title={title}
      isVisible={isOpen}
      hasCloseButton
      closeButtonProps={{icon: IconNames.lineCross16}}
      onClosePress={onClose}
      onCloseCallback={onClose}
      testID={testID}
    >
      <View style={styles.menu}>{rows.current}</View>
    </BottomSheet>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  menu: {paddingHorizontal: paddings.x8, paddingBottom: paddings.x8},
  row: {justifyContent: 'center', minHeight: 46, paddingVertical: paddings.x4},
  pressed: {opacity: 0.6},
}));
