import {useEffect, useRef} from 'react';
import type {ChatPageView} from './chat-page.types';

/**
 * Browsers send no headers with a frame. Its page asks for them once it is there, and they go to the address that they
 * are for, and to no other.
 */
export const ChatPage: ChatPageView = ({source: {uri, headers}, onLoad, onEvent}) => {
  const frame = useRef<HTMLIFrameElement>(null);
  const heard = useRef({onLoad, onEvent});
  heard.current = {onLoad, onEvent};
  useEffect(() => {
    const {origin} = new URL(uri);
    const listen = ({source, origin: sender, data}: MessageEvent<unknown>) => {
      const page = frame.current?.contentWindow;
      if (!page || source !== page || sender !== origin) return;
      if (data !== 'awaitsHeaders') {
        heard.current.onEvent(data);
        return;
      }
      page.postMessage({headers}, origin);
      heard.current.onLoad();
    };
    window.addEventListener('message', listen);
    return () => window.removeEventListener('message', listen);
  }, [uri, headers]);
  return (
    <iframe
      ref={frame}
      src={uri}
      title="Чат"
      sandbox="allow-scripts allow-forms allow-same-origin allow-popups"
      style={{flex: 1, width: '100%', border: 0}}
    />
  );
};
