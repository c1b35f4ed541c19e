import {useEffect, useRef} from 'react';
import type {ChatPageView} from './chat-page.types';

/**
 * Shows the chat in an iframe. Browsers can't send headers with an iframe, so the page requests them when it
 * has loaded. They are sent only to the origin of the chat.
 */
export const ChatPage: ChatPageView = ({source: {uri, headers}, onLoad, onEvent}) => {
  const frame = useRef<HTMLIFrameElement>(null);
  const latestCallbacks = useRef({onLoad, onEvent});
  latestCallbacks.current = {onLoad, onEvent};
  useEffect(() => {
    const {origin} = new URL(uri);
    const listen = ({source, origin: sender, data}: MessageEvent<unknown>) => {
      const page = frame.current?.contentWindow;
      if (!page || source !== page || sender !== origin) return;
      if (data !== 'awaitsHeaders') {
        latestCallbacks.current.onEvent(data);
        return;
      }
      page.postMessage({headers}, origin);
      latestCallbacks.current.onLoad();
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
