import {useReducedMotion} from '@lmco/core-animation/views';
import type {ModuleHandle} from '@lmco/core-runtime';
import {getSupervisor} from '@lmco/core-runtime';
import {useSpawnedModule} from '@lmco/core-runtime/views';
import {useEffect, useRef, useState} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {ReadyData, State} from '../state';
import {Player} from './player';
import {VideoControls} from './video-controls';

type FilmViewProps = {
  readonly isOnScreen: boolean;
  readonly videoControlsStyle?: StyleProp<ViewStyle>;
  readonly testID?: string | undefined;
  /** Called if the video can't be shown. The image below it stays visible. */
  readonly onVideoError?: (() => void) | undefined;
};

/** VAST events, and the part of the video from which each is sent. */
const TRACKING_EVENTS = [
  ['start', 0],
  ['firstQuartile', 0.25],
  ['midpoint', 0.5],
  ['thirdQuartile', 0.75],
  ['complete', 1],
] as const;

type PlayingProps = FilmViewProps & {readonly data: ReadyData; readonly dispatch: (message: Msg) => void};

const PlayingVideo = ({data, dispatch, videoControlsStyle, testID, onVideoError}: PlayingProps) => {
  const {videoURL, ad, creative, isOnScreen, isBrowserOpened} = data;
  const [isMuted, setMuted] = useState(true);
  const [phase, setPhase] = useState<'waiting' | 'playing' | 'failed'>('waiting');
  const sentEventCount = useRef(0);
  // Each event is sent once, although the video loops.
  const trackProgress = (part: number) => {
    const paths: string[] = [];
    for (
      let event = TRACKING_EVENTS[sentEventCount.current];
      event && part >= event[1];
      event = TRACKING_EVENTS[sentEventCount.current]
    ) {
      if (sentEventCount.current === 0) paths.push(...(ad.impressionURLTemplates ?? []).map(({url}) => url));
      paths.push(...(creative.trackingEvents?.[event[0]] ?? []));
      sentEventCount.current += 1;
    }
    if (paths.length > 0) dispatch(msgs.trackImpPaths(paths));
  };
  if (phase === 'failed') return null;
  return (
    <>
      <Player
        url={videoURL}
        isPlaying={isOnScreen && !isBrowserOpened}
        isMuted={isMuted}
        onFirstFrame={() => setPhase('playing')}
        onProgress={trackProgress}
        onError={() => {
          setPhase('failed');
          onVideoError?.();
        }}
      />
      {phase === 'playing' ? (
        <VideoControls
          isMuted={isMuted}
          style={videoControlsStyle}
          testID={testID}
          onMuteControl={() => setMuted(!isMuted)}
        />
      ) : null}
    </>
  );
};

type Props = FilmViewProps & {readonly state: State; readonly dispatch: (message: Msg) => void};

/** Shows the video of an ad, and reports once if that isn't possible. */
export const AdsVideoBanner = ({state, ...props}: Props) => {
  const {onVideoError} = props;
  const hasFailed = state.type === 'ERROR';
  useEffect(() => {
    if (hasFailed) onVideoError?.();
  }, [hasFailed, onVideoError]);
  return state.type === 'READY' ? <PlayingVideo {...props} data={state.data} /> : null;
};

type FilmProps = FilmViewProps & {readonly vastURL: string};
type SpawnedFilm = {readonly id: string; readonly handle: ModuleHandle<State, Msg>};

const Running = ({id, handle, isOnScreen, ...props}: FilmViewProps & SpawnedFilm) => {
  const [state] = useSpawnedModule<State, Msg>(id);
  const isReady = state?.type === 'READY';
  useEffect(() => {
    if (isReady) handle.dispatch(msgs.isOnScreenChanged(isOnScreen));
  }, [isReady, isOnScreen, handle]);
  return state ? (
    <AdsVideoBanner {...props} isOnScreen={isOnScreen} state={state} dispatch={handle.dispatch} />
  ) : null;
};

/** Runs the video of an ad as long as this component is mounted. With reduced motion there is no video. */
export const Film = ({vastURL, ...props}: FilmProps) => {
  const isMotionReduced = useReducedMotion();
  const [spawned, setSpawned] = useState<SpawnedFilm>();
  useEffect(() => {
    if (isMotionReduced) return undefined;
    const [id, handle] = getSupervisor().spawn(moduleDefinition, {vastURL});
    setSpawned({id, handle: handle as never});
    return () => {
      setSpawned(undefined);
      getSupervisor().dispose(id);
    };
  }, [vastURL, isMotionReduced]);
  return spawned ? <Running {...props} {...spawned} /> : null;
};
