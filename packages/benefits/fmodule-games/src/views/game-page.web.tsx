import {useEffect, useRef} from 'react';
import type {GamePageView} from './game-page.types';

export const GamePage: GamePageView = ({url, title, reply, onLoad, onMessage}) => {
  const frame = useRef<HTMLIFrameElement>(null);
  const hear = useRef(onMessage);
  hear.current = onMessage;
  const {origin} = new URL(url);
  useEffect(() => {
    const listen = ({source, origin: sender, data}: MessageEvent<unknown>) => {
      const page = frame.current?.contentWindow;
      if (page && source === page && sender === origin && typeof data === 'string') hear.current(data);
    };
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  }, [origin]);
  useEffect(() => {
    if (reply !== undefined) frame.current?.contentWindow?.postMessage(reply, origin);
  }, [reply, origin]);
  return (
    <iframe
      ref={frame}
      src={url}
      title={title}
      onLoad={onLoad}
      // With an origin of its own the page can't reach into the app; on the app's it could take the fence down.
      sandbox={origin === window.location.origin ? 'allow-scripts' : 'allow-scripts allow-same-origin'}
      style={{flex: 1, width: '100%', border: 0}}
    />
  );
};
