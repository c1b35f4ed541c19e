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
  useEffect(() => {
    // Browsers may refuse to begin by themselves: then the picture stays.
    if (isPlaying) void video.current?.play().catch(() => {});
    else video.current?.pause();
  }, [isPlaying]);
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
