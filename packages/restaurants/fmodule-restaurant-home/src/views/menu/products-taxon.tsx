import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PressArea, Rectangle, Skeleton, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import type {MenuTaxon} from '../../menu/state';
import {TAXON_CONTAINER_MAX_WIDTH} from '../measures';
import {t} from '../texts';

type Taxon = Pick<MenuTaxon, 'id' | 'name'>;

type Props = Taxon & {
  readonly index: number;
  readonly isSelected: boolean;
  readonly onPress: (index: number, taxon: Taxon) => void;
  readonly testID?: string | undefined;
};

/** A section in the bar of sections. */
export const ProductsTaxon = memo(({id, name, index, isSelected, onPress, testID}: Props) => {
  const {styles} = useStyles(stylesheet, {isSelected});
  return (
    <PressArea
      drawnHeight={40}
      role="radio"
      aria-checked={isSelected}
      aria-label={t('accessibility.taxonLabel', {name})}
      onPress={() => onPress(index, {id, name})}
      testID={testID}
      style={({pressed}) => [styles.taxon, pressed && styles.pressed]}
    >
      <Typography.BodyL numberOfLines={1} allowFontScaling={false} style={styles.name}>
        {name}
      </Typography.BodyL>
    </PressArea>
  );
});

/** Skeleton of the first section in the bar. */
export const ProductsTaxonSkeleton = memo(() => (
  <Skeleton padding={0}>
    <Rectangle width={192} height={40} borderRadius={20} />
  </Skeleton>
));

const stylesheet = createStyleSheet(({paddings, roundings, colors: {surface}}) => ({
  taxon: {
    alignItems: 'center',
    justifyContent: 'center',
    height: 40,
    maxWidth: TAXON_CONTAINER_MAX_WIDTH,
    paddingHorizontal: paddings.x8,
    borderRadius: roundings.x6,
    variants: {isSelected: {true: {backgroundColor: surface.surfaceAccent}}},
  },
  pressed: {opacity: 0.7},
  name: {lineHeight: 20},
}));
