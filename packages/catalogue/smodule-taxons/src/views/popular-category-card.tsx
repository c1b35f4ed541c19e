import {NO_CATEGORY_PHOTO_IMG} from '@lmco/dsgn-sstm';
import {PictureCard, ShelfRow} from '@lmco/dsgn-sstm/views';
import {memo, useMemo} from 'react';
import {useWindowDimensions} from 'react-native';

/** Wider screens have larger cards. */
const NARROW_SCREEN_WIDTH = 390;

type CardProps = {
  readonly title: string;
  /** Picture without a background. */
  readonly imageUrl?: string | null | undefined;
  readonly color?: string;
  readonly onPress?: (() => void) | undefined;
};

/** Returns the size of a card. The picture is small enough to leave room for the text. */
export const usePopularCategorySize = () =>
  useWindowDimensions().width > NARROW_SCREEN_WIDTH
    ? {width: 146, height: 116, pictureSize: 82}
    : {width: 126, height: 100, pictureSize: 70};

export const PopularCategoryCard = memo(({title, imageUrl, color, onPress}: CardProps) => {
  const size = usePopularCategorySize();
  const picture = useMemo(() => (imageUrl ? {uri: imageUrl} : NO_CATEGORY_PHOTO_IMG), [imageUrl]);
  return <PictureCard title={title} picture={picture} color={color} onPress={onPress} {...size} />;
});

export type MarketingCategory = {
  readonly id: number;
  readonly title: string;
  readonly image?: string | null | undefined;
  readonly backgroundColor?: string;
  readonly link?: string | null | undefined;
};

type CarouselProps = {
  readonly categories: readonly MarketingCategory[];
  readonly onPress: (link: string) => void;
};

const getKey = ({id}: MarketingCategory) => String(id);

/** Horizontal list of categories that link directly into a store. */
export const MarketingCategoriesCarousel = memo(({categories, onPress}: CarouselProps) => (
  <ShelfRow
    data={categories}
    inset={0}
    initialCount={4}
    keyExtractor={getKey}
    renderItem={({title, image, backgroundColor, link}) => (
      <PopularCategoryCard
        title={title}
        imageUrl={image}
        color={backgroundColor}
        onPress={link ? () => onPress(link) : undefined}
      />
    )}
  />
));
