import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import type {LayoutChangeEvent} from 'react-native';
import {TAXON_CONTAINER_MAX_WIDTH} from '../rows';
import type {Taxon} from '../state';
import {t} from '../texts';

type Props = Taxon & {
  readonly index: number;
  readonly isSelected: boolean;
  readonly onPress: (index: number, taxon: Taxon) => void;
  readonly onLayout?: (event: LayoutChangeEvent) => void;
  readonly testID?: string | undefined;
};

/** A category of the bar. */
export const ProductsTaxon = memo(({id, name, index, isSelected, onPress, onLayout, testID}: Props) => {
  const {styles} = useStyles(stylesheet, {isSelected});
  return (
    <PressArea
      drawnHeight={40}
      role="radio"
      aria-checked={isSelected}
      aria-label={t('accessibility.taxonLabel', {name})}
      testID={testID}
      onLayout={onLayout}
      onPress={() => onPress(index, {id, name})}
      style={({pressed}) => [styles.tab, pressed && styles.pressed]}
    >
      <Typography.BodyMBold numberOfLines={1}>{name}</Typography.BodyMBold>
    </PressArea>
  );
});

const stylesheet = createStyleSheet(({paddings, roundings, colors: {surface}}) => ({
  tab: {
    justifyContent: 'center',
    height: 40,
    maxWidth: TAXON_CONTAINER_MAX_WIDTH,
    marginRight: paddings.x2,
    paddingHorizontal: paddings.x6,
    borderRadius: roundings.Rounded,
    variants: {isSelected: {true: {backgroundColor: surface.surfaceSolidSecondary}}},
  },
  pressed: {opacity: 0.7},
}));
