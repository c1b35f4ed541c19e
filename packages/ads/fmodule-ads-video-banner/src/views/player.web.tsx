import {useAppState} from '@lmco/utils-views/views';
import {type CSSProperties, useEffect, useRef} from 'react';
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

export const Player: PlayerView = ({url, isPlaying, isMuted, onFirstFrame, onProgress, onError}) => {
  const video = useRef<HTMLVideoElement>(null);
  // Phones pause it by themselves when the app is sent away.
  const isRunning = useAppState() === 'active' && isPlaying;
  useEffect(() => {
    // Browsers may refuse to begin by themselves: then the picture stays.
    if (isRunning) void video.current?.play().catch(() => {});
    else video.current?.pause();
  }, [isRunning]);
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
