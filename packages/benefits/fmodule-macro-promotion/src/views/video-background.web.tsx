import {useReducedMotion} from '@lmco/core-animation/views';
import {type CSSProperties, useState} from 'react';
import {StillPicture} from './still-picture';
import type {VideoBackgroundProps} from './video-background.types';

const FILL_PARENT_STYLE: CSSProperties = {
  position: 'absolute',
  inset: 0,
  width: '100%',
  height: '100%',
  objectFit: 'cover',
  pointerEvents: 'none',
};

/** A silent video behind the top of a page, or a still picture if the customer prefers reduced motion. */
export const VideoBackground = ({videoConfig}: VideoBackgroundProps) => {
  const {videoUrl, previewImageUrl, lastFrameImageUrl, looped} = videoConfig;
  const [phase, setPhase] = useState<'waiting' | 'playing' | 'ended' | 'failed'>('waiting');
  if (useReducedMotion()) return <StillPicture url={lastFrameImageUrl} />;
  return (
    <>
      {phase === 'failed' ? null : (
        <video
          src={videoUrl}
          autoPlay
          muted
          playsInline
          loop={looped}
          aria-hidden
          style={FILL_PARENT_STYLE}
          onPlaying={() => setPhase('playing')}
          onEnded={() => setPhase('ended')}
          onError={() => setPhase('failed')}
        />
      )}
      {phase === 'playing' ? null : (
        <StillPicture url={phase === 'ended' ? lastFrameImageUrl : previewImageUrl} />
      )}
    </>
  );
};
