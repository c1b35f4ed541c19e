import {pageFont} from './page-font';

const style = `${pageFont}
  * {box-sizing: border-box; margin: 0}
  html, body {height: 100%}
  body {font: 16px/1.4 Onest, system-ui, sans-serif; color: #24282b; background: #fff; display: flex; flex-direction: column}
  #talk {flex: 1; overflow-y: auto; padding: 16px; display: flex; flex-direction: column; gap: 8px; overscroll-behavior: contain}
  #talk::before {content: ''; flex: 1}
  .message {max-width: 84%; padding: 10px 14px; border-radius: 20px; white-space: pre-line; overflow-wrap: anywhere}
  .care {align-self: flex-start; background: #f2f5f7; border-bottom-left-radius: 6px}
  .customer {align-self: flex-end; background: #d3fad6; border-bottom-right-radius: 6px}
  .unsent {opacity: .6}
  .options {display: flex; flex-wrap: wrap; gap: 8px}
  button {font: inherit; border: 0; cursor: pointer; color: inherit}
  .options button {min-height: 44px; padding: 8px 16px; border-radius: 22px; background: #fff; box-shadow: inset 0 0 0 1px #b4c0c9; text-align: left}
  .options button.link {background: #4be340; box-shadow: none; font-weight: 600}
  #notice {padding: 8px 16px; color: #4d565c; font-size: 14px; text-align: center}
  form {display: flex; gap: 8px; padding: 8px 16px 12px; border-top: 1px solid #edf0f3}
  input {flex: 1; min-width: 0; min-height: 48px; padding: 0 16px; border: 0; border-radius: 24px; background: #f2f5f7; font: inherit; color: inherit}
  form button {width: 48px; height: 48px; border-radius: 24px; background: #4be340; font-size: 20px}
  :focus-visible {outline: 2px solid #24282b; outline-offset: 2px}`;

/** Runs in the page. Its texts come from customers, so they are only ever set as text, never as HTML. */
const script = `
  const talk = document.getElementById('talk'), notice = document.getElementById('notice');
  const form = document.querySelector('form'), field = document.querySelector('input');
  const query = location.search;
  let token = document.body.dataset.token, renderedState = '', messages = [], unsent = [], talkId, isBusy = false, needsSync = false;
  // Unsent messages and the draft are stored, so that they survive if the customer closes the chat.
  const KEY = 'unsent';
  const saveUnsent = () => {
    try {
      if (talkId) localStorage.setItem(KEY, JSON.stringify({talkId, unsent, draft: field.value}));
    } catch {}
  };
  const restoreUnsent = () => {
    try {
      const savedState = JSON.parse(localStorage.getItem(KEY));
      if (savedState.talkId !== talkId) return;
      field.value ||= savedState.draft;
      if (savedState.unsent.length === 0) return;
      unsent = [...savedState.unsent, ...unsent];
      needsSync = true;
    } catch {}
  };
  const notifyApp = event => window.ReactNativeWebView
    ? window.ReactNativeWebView.postMessage(JSON.stringify(event)) : parent.postMessage(event, '*');
  const createElement = (name, className, text) => {
    const element = document.createElement(name);
    element.className = className;
    element.textContent = text;
    return element;
  };
  const button = (text, className, press) => {
    const element = createElement('button', className, text);
    element.type = 'button';
    element.onclick = press;
    return element;
  };
  const render = () => {
    const state = JSON.stringify([messages, unsent]);
    if (state === renderedState) return;
    renderedState = state;
    // Existing rows are reused, because a screen reader reads out every new element.
    const rows = [...messages, ...unsent.map(({id, text}) => ({id, text, from: 'customer unsent'}))];
    const old = new Map([...talk.children].map(row => [row.dataset.id, row]));
    rows.forEach(({id, from, text}, index) => {
      const row = old.get(id) || createElement('div', '', '');
      old.delete(id);
      row.dataset.id = id;
      row.className = 'message ' + from;
      if (row.textContent !== text) row.textContent = text;
      if (talk.children[index] !== row) talk.insertBefore(row, talk.children[index] || null);
    });
    for (const row of old.values()) row.remove();
    const last = messages.at(-1);
    if (last && unsent.length === 0 && (last.options || last.link)) {
      const row = createElement('div', 'options', '');
      for (const text of last.options || []) row.append(button(text, '', () => send(text)));
      if (last.link) row.append(button(last.link.text, 'link', () => notifyApp({type: last.link.event})));
      talk.append(row);
    }
    // Scroll to the newest message, so that a long list of options doesn't hide its question.
    const newest = talk.children[rows.length - 1];
    talk.scrollTop = newest ? newest.offsetTop - talk.offsetTop - 16 : 0;
  };
  const exchangeMessages = async (path, body) => {
    const httpResponse = await fetch(path, {
      method: body ? 'POST' : 'GET',
      headers: {'X-AUTH-CHAT-TOKEN': token, ...(body && {'Content-Type': 'application/json'})},
      body: body && JSON.stringify(body),
    });
    if (httpResponse.status === 401) notifyApp({type: 'sessionExpired'});
    if (!httpResponse.ok) throw new Error(httpResponse.status);
    const response = await httpResponse.json();
    messages = response.messages;
    if (talkId === response.talkId) return;
    talkId = response.talkId;
    restoreUnsent();
  };
  const syncMessages = async () => {
    if (isBusy || !token) return;
    isBusy = true;
    try {
      while (unsent.length > 0) {
        const [sent] = unsent;
        await exchangeMessages('chat/messages', sent);
        unsent = unsent.filter(({id}) => id !== sent.id);
        saveUnsent();
        render();
      }
      await exchangeMessages('chat/messages' + query);
      notice.textContent = '';
    } catch {
      notice.textContent = 'Нет связи. Сообщения уйдут, как только она появится';
    }
    isBusy = false;
    render();
    if (!needsSync) return;
    needsSync = false;
    syncMessages();
  };
  const send = text => {
    unsent.push({id: crypto.randomUUID ? crypto.randomUUID() : String(Math.random()), text});
    saveUnsent();
    render();
    needsSync = isBusy;
    syncMessages();
  };
  field.oninput = saveUnsent;
  form.onsubmit = event => {
    event.preventDefault();
    const text = field.value.trim();
    field.value = '';
    if (text) send(text);
  };
  addEventListener('message', ({source, data}) => {
    if (source !== parent || !data || !data.headers) return;
    token = data.headers['X-AUTH-CHAT-TOKEN'];
    syncMessages();
  });
  if (!token && parent !== window) parent.postMessage('awaitsHeaders', '*');
  syncMessages();
  setInterval(syncMessages, 3000);`;

/**
 * The support chat. An iframe in a browser gets its token from the app, a web view on a phone from a header.
 */
export const makeChatPage = (token: string | undefined) => `<!doctype html>
<html lang="ru">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>Чат с поддержкой</title>
<style>${style}</style>
<body data-token="${token ?? ''}">
<div id="talk" role="log" aria-live="polite"></div>
<div id="notice" role="status"></div>
<form><input aria-label="Сообщение" placeholder="Сообщение" maxlength="1000" autocomplete="off" enterkeyhint="send"><button aria-label="Отправить">↑</button></form>
<script>${script}</script>`;
