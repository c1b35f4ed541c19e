import {useEffect, useRef} from 'react';
import type {WebPageView} from './web-page.types';

export const WebPage: WebPageView = ({url, height, onData}) => {
  const frame = useRef<HTMLIFrameElement>(null);
  useEffect(() => {
    const listen = ({source, data}: MessageEvent<unknown>) => {
      if (source === frame.current?.contentWindow)
        onData(typeof data === 'string' ? data : JSON.stringify(data));
    };
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  }, [onData]);
  return (
    <iframe
      ref={frame}
      src={url}
      title={url}
      sandbox="allow-scripts allow-forms"
      style={{height, width: '100%', border: 0}}
    />
  );
};
