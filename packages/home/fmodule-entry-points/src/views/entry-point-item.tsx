import type {IconName} from '@lmco/dsgn-sstm';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';

type Props<Type> = {
  readonly type: Type;
  readonly name: string;
  readonly icon: IconName;
  /** Whether it is the only item of the row, and so takes the whole width. */
  readonly isSingle?: boolean;
  readonly prefixTestID?: string | undefined;
  readonly onPressHandler: (type: Type) => void;
};

export const ENTRY_POINT_HEIGHT = 44;

const Item = <Type,>({type, name, icon, isSingle = false, prefixTestID, onPressHandler}: Props<Type>) => {
  const {styles} = useStyles(stylesheet, {isSingle});
  return (
    <PressArea
      drawnHeight={ENTRY_POINT_HEIGHT}
      testID={prefixTestID}
      android_ripple={{borderless: true}}
      onPress={() => onPressHandler(type)}
      style={({pressed}) => [styles.tile, pressed && styles.pressed]}
    >
      <Icon name={icon} size={20} />
      <Typography.BodySBold numberOfLines={1}>{name}</Typography.BodySBold>
    </PressArea>
  );
};

export const EntryPointItem = memo(Item) as typeof Item;

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {surface}}) => ({
  tile: {
    ...components.rowAI,
    minWidth: 104,
    height: ENTRY_POINT_HEIGHT,
    gap: paddings.x3,
    paddingLeft: paddings.x6,
    paddingRight: 14,
    borderRadius: roundings.x8,
    backgroundColor: surface.surfacePrimary,
    variants: {isSingle: {true: {flex: 1}}},
  },
  pressed: {opacity: 0.7},
}));
