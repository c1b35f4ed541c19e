import type {SharedValue} from '@lmco/core-animation/views';
import {lateComponent} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {View, type ViewStyle} from 'react-native';
import type {StorySource} from './ids';
import {SHELF_HEIGHT} from './sizes';

export type StoriesShelfProps = StorySource & {
  /** Tags of the stories to load. */
  readonly tags?: readonly string[] | undefined;
  /** Not used any more, but still passed by some parents. */
  readonly scrollY?: SharedValue<number> | undefined;
  /** Whether stories that the customer hasn't opened yet have a dot. */
  readonly areNewMarked?: boolean;
  /** Whether the screen is refreshing. Then the stories are loaded again too. */
  readonly isPageRefreshing?: boolean;
  /** Called when there is something to show. */
  readonly markAsVisible?: (() => void) | undefined;
  /** Style of the card. */
  readonly style?: ViewStyle;
  readonly testID?: string | undefined;
};

const EmptyCard = ({style}: Pick<StoriesShelfProps, 'style'>) => {
  const {styles} = useStyles(stylesheet);
  return <View style={[styles.place, style]} />;
};

const Carousel = lateComponent(async () => (await import('./views/story-carousel')).StoryCarousel, EmptyCard);

/** A card with covers of stories. It isn't rendered if there are none. */
export const StoriesShelf = (props: StoriesShelfProps) =>
  props.tags?.length ? <Carousel {...props} testID={props.testID ?? 'StoriesShelf'} /> : null;

const stylesheet = createStyleSheet(({colors, roundings}) => ({
  place: {
    height: SHELF_HEIGHT,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
