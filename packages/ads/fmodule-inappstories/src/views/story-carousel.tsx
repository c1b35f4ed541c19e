import {useSpawnAfterMount, useSpawnedModule} from '@lmco/core-runtime/views';
import {createStyleSheet, getFontScale, useStyles} from '@lmco/dsgn-sstm';
import {PageBlock, PictureCard, Rectangle, ShelfRow, Skeleton, usePicture} from '@lmco/dsgn-sstm/views';
import {FilmPlayer} from '@lmco/fmodule-ads-video-banner/views';
import {useRefreshWith, useVisibilityChange} from '@lmco/utils-views/views';
import {memo, useCallback, useEffect, useState} from 'react';
import {View} from 'react-native';
import type {StoriesShelfProps} from '../late-shelf';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {StoryDTO} from '../server';
import {COVER_SIZE} from '../sizes';
import type {State} from '../state';
import {hasStories, isVisible} from '../state';

const SKELETON_COUNT = 4;
const PICTURE_SIZE = 84;
/** Players report their progress only now and then, so the end itself may be missed. */
const END_PROGRESS = 0.9;

export const StoryCarouselSkeleton = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <Skeleton padding={0}>
      <View style={styles.row}>
        {Array.from({length: SKELETON_COUNT}, (_, index) => (
          <Rectangle
            key={index}
            width={COVER_SIZE.width}
            height={COVER_SIZE.height}
            radius={COVER_SIZE.radius}
          />
        ))}
      </View>
    </Skeleton>
  );
};

type CoverProps = {
  readonly story: StoryDTO;
  readonly isNew: boolean;
  readonly isShelfVisible: boolean;
  readonly dispatch: (message: Msg) => void;
};

const Cover = memo(({story, isNew, isShelfVisible, dispatch}: CoverProps) => {
  const {styles} = useStyles(stylesheet);
  const {id, title, cover, video, color} = story;
  const [hasVideoEnded, setVideoEnded] = useState(false);
  const picture = usePicture(cover);
  return (
    <View>
      <PictureCard
        title={title}
        picture={picture}
        pictureSize={PICTURE_SIZE}
        color={color}
        width={COVER_SIZE.width}
        height={COVER_SIZE.height}
        onPress={() => dispatch(msgs.coverPressed({storyId: id}))}
        testID={`Story.${id}`}
      >
        {/* The video plays once, and only if the customer hasn't opened the story. */}
        {video && isNew && isShelfVisible && !hasVideoEnded ? (
          <View style={styles.film}>
            <FilmPlayer
              url={video}
              isPlaying
              isMuted
              onProgress={part => setVideoEnded(part > END_PROGRESS)}
            />
          </View>
        ) : null}
      </PictureCard>
      {isNew ? <View style={styles.dot} pointerEvents="none" /> : null}
    </View>
  );
});

const getKey = ({id}: StoryDTO) => id;

export const StoryCarousel = (props: StoriesShelfProps) => {
  const {tags, source, storyType, sourceIdentifier} = props;
  const {areNewMarked = true, isPageRefreshing = false, markAsVisible, style, testID} = props;
  const instanceId = useSpawnAfterMount(moduleDefinition, {tags, source, storyType, sourceIdentifier});
  const [state, dispatch] = useSpawnedModule<State | undefined, Msg>(instanceId ?? '');
  const [isShelfVisible, setShelfVisible] = useState(false);
  const place = useVisibilityChange(setShelfVisible);
  useRefreshWith(
    isPageRefreshing,
    useCallback(() => dispatch(msgs.refresh()), [dispatch]),
  );
  const row = state && hasStories(state) ? state.data : undefined;
  const hasStoriesToShow = row !== undefined && row.stories.length > 0;
  useEffect(() => {
    if (hasStoriesToShow) markAsVisible?.();
  }, [hasStoriesToShow, markAsVisible]);
  useEffect(() => {
    if (hasStoriesToShow && isShelfVisible) dispatch(msgs.previewStoriesViewed());
  }, [hasStoriesToShow, isShelfVisible, dispatch]);
  if (state && !isVisible(state)) return null;
  return (
    <View {...place}>
      <PageBlock style={style} testID={testID}>
        {row ? (
          <ShelfRow
            data={row.stories}
            keyExtractor={getKey}
            gap={COVER_SIZE.margin}
            renderItem={story => (
              <Cover
                story={story}
                isShelfVisible={isShelfVisible}
                isNew={areNewMarked && !row.openedStoryIds.includes(story.id)}
                dispatch={dispatch}
              />
            )}
          />
        ) : (
          <StoryCarouselSkeleton />
        )}
      </PageBlock>
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  row: {flexDirection: 'row', gap: COVER_SIZE.margin, height: COVER_SIZE.height, overflow: 'hidden'},
  // The video covers the card's own image.
  film: {
    position: 'absolute',
    right: -8,
    bottom: -10,
    width: PICTURE_SIZE / getFontScale(),
    height: PICTURE_SIZE / getFontScale(),
  },
  // The dot is in the corner that neither the title nor the image covers.
  dot: {
    position: 'absolute',
    left: paddings.x6,
    bottom: paddings.x6,
    width: 8,
    height: 8,
    borderRadius: 4,
    backgroundColor: colors.surface.surfaceAccentBlue,
  },
}));
