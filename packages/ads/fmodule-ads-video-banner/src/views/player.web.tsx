import {useAppState, useIdle} from '@lmco/utils-views/views';
import {type CSSProperties, useEffect, useLayoutEffect, useRef} from 'react';
import type {PlayerView} from './player.types';

const FILL: CSSProperties = {
  position: 'absolute',
  inset: 0,
  width: '100%',
  height: '100%',
  objectFit: 'cover',
  pointerEvents: 'none',
};

/** Near enough to the end: a film that begins anew never says that it has ended. */
const END = 0.95;

const Film: PlayerView = ({url, isPlaying, isMuted, onFirstFrame, onProgress, onError}) => {
  const video = useRef<HTMLVideoElement>(null);
  // Phones pause it by themselves when the app is sent away.
  const isRunning = useAppState() === 'active' && isPlaying;
  useEffect(() => {
    // Browsers may refuse to begin by themselves: then the picture stays.
    if (isRunning) void video.current?.play().catch(() => {});
    else video.current?.pause();
  }, [isRunning]);
  // For its first film a browser prepares controls that nobody sees: here, and not within a frame of a page that moves.
  useLayoutEffect(() => void video.current?.getBoundingClientRect(), []);
  return (
    <video
      ref={video}
      src={url}
      muted={isMuted}
      loop
      playsInline
      preload="auto"
      aria-hidden
      style={FILL}
      onPlaying={({currentTarget}) => onFirstFrame(currentTarget.duration * 1000)}
      onTimeUpdate={({currentTarget: {currentTime, duration}}) => {
        const part = duration > 0 ? currentTime / duration : 0;
        onProgress(part > END ? 1 : part);
      }}
      onError={onError}
    />
  );
};

/** Comes when the page has time for it, unless it is awaited: until then the picture below it shows. */
export const Player: PlayerView = props => (useIdle() || props.isAwaited ? <Film {...props} /> : null);
