import {useReducedMotion} from '@lmco/core-animation/views';
import {createStyleSheet, EIllustrations, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, FImage, Loader, PressArea, ZeroScreen} from '@lmco/dsgn-sstm/views';
import {FilmPlayer} from '@lmco/fmodule-ads-video-banner/views';
import {storeScreenName} from '@lmco/smodule-navigation';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {useAppState} from '@lmco/utils-views/views';
import {useEffect, useState} from 'react';
import {View} from 'react-native';
import {StoriesCloseButton} from '../../slides/close-button';
import {PullAway} from '../../slides/pull-away';
import {SlideContent, SlideLayout} from '../../slides/slide';
import {StoriesStatusBar} from '../../slides/status-bar';
import {t} from '../../texts';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {Reading, State} from '../state';
import {nextPlace, slideOf} from '../state';
import {MarkButtons} from './mark-buttons';
import {ReaderProgress} from './progress';

export {t} from '../../texts';

type Dispatch = {readonly dispatch: (message: Msg) => void};

/** A longer press holds the slide. */
const HOLD_MS = 200;

type SlideProps = Dispatch & {readonly reading: Reading; readonly isMuted: boolean};

const Slide = ({reading, isMuted, dispatch}: SlideProps) => {
  const {styles} = useStyles(stylesheet);
  const slide = slideOf(reading);
  if (!slide) return null;
  const {id, image, video, isDark, title, text, button} = slide;
  const story = reading.stories[reading.story];
  const place = nextPlace(reading);
  const coming = place && slideOf({...reading, ...place});
  const hold = {
    delayLongPress: HOLD_MS,
    onLongPress: () => dispatch(msgs.held()),
    onPressOut: () => dispatch(msgs.released()),
  };
  return (
    <SlideLayout
      key={id}
      image={image}
      // A dark slide has white text, which needs a dark background even before the image loads.
      color={isDark ? undefined : story?.color}
      isDarkBackground={isDark}
      onImageEnd={() => dispatch(msgs.slideShown({id}))}
    >
      <StoriesStatusBar isCurrentSlideDark={isDark} />
      {video ? (
        <FilmPlayer
          url={video}
          isPlaying={!reading.isHeld}
          isMuted={isMuted}
          isAwaited
          onFirstFrame={lengthMs => dispatch(msgs.filmBegan({id, lengthMs}))}
        />
      ) : null}
      {coming ? <FImage source={{uri: coming.image}} style={styles.coming} /> : null}
      <PressArea
        {...hold}
        aria-label={t('accessibility.back')}
        onPress={() => dispatch(msgs.tapBack())}
        style={styles.back}
        testID="StoryBack"
      />
      <PressArea
        {...hold}
        aria-label={t('accessibility.next')}
        onPress={() => dispatch(msgs.tapNext())}
        style={styles.next}
        testID="StoryNext"
      />
      <SlideContent
        title={title}
        description={text}
        isDarkBackground={isDark}
        buttonText={button?.title}
        onButtonPress={() => dispatch(msgs.tapButton())}
      />
      {story?.hasLike ? (
        <MarkButtons mark={story.mark} onPress={mark => dispatch(msgs.tapMark(mark))} />
      ) : null}
    </SlideLayout>
  );
};

const Reader = ({state, dispatch, navigation}: BoundScreenProps<State, Msg>) => {
  const {styles} = useStyles(stylesheet);
  const isStill = useReducedMotion();
  useEffect(() => {
    if (isStill) dispatch(msgs.autoplayTurnedOff());
  }, [isStill, dispatch]);
  // In the background the story pauses, as if the customer held the slide.
  const isAway = useAppState() !== 'active';
  useEffect(() => {
    if (!isAway) return;
    dispatch(msgs.held());
    return () => dispatch(msgs.released());
  }, [isAway, dispatch]);
  const [isMuted, setMuted] = useState(true);
  const close = () => dispatch(msgs.tapClose());
  return (
    <PullAway
      onClose={close}
      onTurn={by => dispatch(msgs.storyTurned(by))}
      onKey={() => dispatch(msgs.autoplayTurnedOff())}
    >
      {state.type === 'READY' ? (
        <>
          <Slide reading={state.data} isMuted={isMuted} dispatch={dispatch} />
          <ReaderProgress reading={state.data} />
        </>
      ) : (
        <View style={styles.ground}>
          {state.type === 'LOADING' ? (
            <Loader size="m" loaderStyle="primary" />
          ) : state.type === 'OVER' ? (
            <ZeroScreen
              illustration={EIllustrations.IllustrationRedesignZeroScreenNotFound}
              title={t('over.title')}
              subtitle={t('over.hint')}
              primaryButton={{
                title: t('over.button'),
                onPress: () => navigation.navigate(storeScreenName),
                prefixTestID: 'StoryOver',
              }}
            />
          ) : (
            <ZeroScreen
              illustration={EIllustrations.IllustrationRedesignZeroScreen404}
              title={t('failed')}
              subtitle={t('failedHint')}
              primaryButton={{
                title: t('retry'),
                onPress: () => dispatch(msgs.tapRetry()),
                prefixTestID: 'StoryRetry',
              }}
            />
          )}
        </View>
      )}
      <StoriesCloseButton onPress={close}>
        {state.type === 'READY' && state.data.isFilming ? (
          <ButtonRound
            icon={isMuted ? IconNames.videoSoundOff16 : IconNames.videoSoundOn16}
            accessibilityLabel={t(isMuted ? 'accessibility.soundOn' : 'accessibility.soundOff')}
            onPress={() => setMuted(!isMuted)}
            prefixTestID="StorySound"
          />
        ) : null}
      </StoriesCloseButton>
    </PullAway>
  );
};

export const StoryReaderScreen = connectToRoute(moduleDefinition, Reader);

const stylesheet = createStyleSheet(({colors}) => ({
  coming: {position: 'absolute', width: 1, height: 1, opacity: 0},
  back: {position: 'absolute', top: 0, bottom: 0, left: 0, width: '33%'},
  next: {position: 'absolute', top: 0, bottom: 0, right: 0, width: '67%'},
  ground: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
