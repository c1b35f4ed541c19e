import type {PictureSource} from '@lmco/dsgn-sstm';
import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {
  CarouselContainer,
  ImageWithFallback,
  PressArea,
  Rectangle,
  ShelfRow,
  Skeleton,
  Typography,
} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import type {ListedTaxon} from '../taxon';
import {useTaxonPicture} from './taxon-picture';

export const ICON_WIDTH = 72;
export const ICON_HEIGHT = 56;
export const CONTAINER_WIDTH = 84;

type SkeletonProps = {
  readonly isNoMarginLeft?: boolean;
  readonly accessible?: boolean;
  readonly accessibilityLabel?: string;
};

export const CarouselSkeleton = memo((props: SkeletonProps) => {
  const {isNoMarginLeft, accessible = true, accessibilityLabel = 'загрузка'} = props;
  return (
    <View accessible={accessible} aria-hidden={!accessible} aria-label={accessibilityLabel}>
      <CarouselContainer isNoMarginLeft={isNoMarginLeft}>
        <Skeleton padding={0} borderRadius={32}>
          <Rectangle width={ICON_WIDTH} height={ICON_HEIGHT} borderRadius={16} />
          <Rectangle width={48} height={12} borderRadius={16} marginTop={2} />
        </Skeleton>
      </CarouselContainer>
    </View>
  );
});

type ItemProps = {
  readonly name: string;
  readonly source?: PictureSource;
  readonly isNoMarginLeft?: boolean;
  readonly onPress?: () => void;
  readonly testID?: string | undefined;
};

/** A category with its picture, for a horizontal list. */
export const CarouselCategory = memo(({name, source, isNoMarginLeft, onPress, testID}: ItemProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PressArea
      aria-label={name}
      onPress={onPress}
      style={({pressed}) => pressed && styles.pressed}
      testID={testID}
    >
      <CarouselContainer isNoMarginLeft={isNoMarginLeft}>
        <ImageWithFallback
          source={source ?? EIllustrations.IllustrationNoImageCategoryList}
          style={styles.picture}
        />
        <Typography.BodyXs numberOfLines={2} style={styles.name}>
          {name}
        </Typography.BodyXs>
      </CarouselContainer>
    </PressArea>
  );
});

type CarouselProps = {
  readonly taxons: readonly ListedTaxon[];
  readonly storeId: number | undefined;
  readonly onPress: (taxon: ListedTaxon) => void;
  readonly testID?: string;
};

const getKey = ({id}: ListedTaxon) => String(id);

export const CategoryCarousel = memo(({taxons, storeId, onPress, testID}: CarouselProps) => {
  const getPicture = useTaxonPicture(storeId);
  return (
    <ShelfRow
      data={taxons}
      keyExtractor={getKey}
      renderItem={taxon => (
        <CarouselCategory
          name={taxon.name}
          source={getPicture(taxon)}
          isNoMarginLeft
          onPress={() => onPress(taxon)}
          testID={combineTestID(testID, String(taxon.id))}
        />
      )}
    />
  );
});

const stylesheet = createStyleSheet(({roundings}) => ({
  picture: {width: ICON_WIDTH, height: ICON_HEIGHT, borderRadius: roundings.x8},
  name: {textAlign: 'center'},
  pressed: {opacity: 0.7},
}));
