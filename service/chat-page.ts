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
  let token = document.body.dataset.token, shown = '', messages = [], unsent = [], talkId, isBusy = false, isCalled = false;
  // What was written without a connection waits for it, even if the chat is closed meanwhile; so does half a message.
  const KEY = 'unsent';
  const keep = () => {
    try {
      if (talkId) localStorage.setItem(KEY, JSON.stringify({talkId, unsent, draft: field.value}));
    } catch {}
  };
  const recall = () => {
    try {
      const kept = JSON.parse(localStorage.getItem(KEY));
      if (kept.talkId !== talkId) return;
      field.value ||= kept.draft;
      if (kept.unsent.length === 0) return;
      unsent = [...kept.unsent, ...unsent];
      isCalled = true;
    } catch {}
  };
  const tell = event => window.ReactNativeWebView
    ? window.ReactNativeWebView.postMessage(JSON.stringify(event)) : parent.postMessage(event, '*');
  const make = (name, className, text) => {
    const element = document.createElement(name);
    element.className = className;
    element.textContent = text;
    return element;
  };
  const button = (text, className, press) => {
    const element = make('button', className, text);
    element.type = 'button';
    element.onclick = press;
    return element;
  };
  const draw = () => {
    const state = JSON.stringify([messages, unsent]);
    if (state === shown) return;
    shown = state;
    // What stands there stays: a screen reader reads out all that is new.
    const rows = [...messages, ...unsent.map(({id, text}) => ({id, text, from: 'customer unsent'}))];
    const old = new Map([...talk.children].map(row => [row.dataset.id, row]));
    rows.forEach(({id, from, text}, index) => {
      const row = old.get(id) || make('div', '', '');
      old.delete(id);
      row.dataset.id = id;
      row.className = 'message ' + from;
      if (row.textContent !== text) row.textContent = text;
      if (talk.children[index] !== row) talk.insertBefore(row, talk.children[index] || null);
    });
    for (const row of old.values()) row.remove();
    const last = messages.at(-1);
    if (last && unsent.length === 0 && (last.options || last.link)) {
      const row = make('div', 'options', '');
      for (const text of last.options || []) row.append(button(text, '', () => send(text)));
      if (last.link) row.append(button(last.link.text, 'link', () => tell({type: last.link.event})));
      talk.append(row);
    }
    // A long list of answers mustn't push its question out of sight.
    const newest = talk.children[rows.length - 1];
    talk.scrollTop = newest ? newest.offsetTop - talk.offsetTop - 16 : 0;
  };
  const ask = async (path, body) => {
    const answer = await fetch(path, {
      method: body ? 'POST' : 'GET',
      headers: {'X-AUTH-CHAT-TOKEN': token, ...(body && {'Content-Type': 'application/json'})},
      body: body && JSON.stringify(body),
    });
    if (answer.status === 401) tell({type: 'sessionExpired'});
    if (!answer.ok) throw new Error(answer.status);
    const told = await answer.json();
    messages = told.messages;
    if (talkId === told.talkId) return;
    talkId = told.talkId;
    recall();
  };
  const renew = async () => {
    if (isBusy || !token) return;
    isBusy = true;
    try {
      while (unsent.length > 0) {
        const [sent] = unsent;
        await ask('chat/messages', sent);
        unsent = unsent.filter(({id}) => id !== sent.id);
        keep();
        draw();
      }
      await ask('chat/messages' + query);
      notice.textContent = '';
    } catch {
      notice.textContent = 'Нет связи. Сообщения уйдут, как только она появится';
    }
    isBusy = false;
    draw();
    if (!isCalled) return;
    isCalled = false;
    renew();
  };
  const send = text => {
    unsent.push({id: crypto.randomUUID ? crypto.randomUUID() : String(Math.random()), text});
    keep();
    draw();
    isCalled = isBusy;
    renew();
  };
  field.oninput = keep;
  form.onsubmit = event => {
    event.preventDefault();
    const text = field.value.trim();
    field.value = '';
    if (text) send(text);
  };
  addEventListener('message', ({source, data}) => {
    if (source !== parent || !data || !data.headers) return;
    token = data.headers['X-AUTH-CHAT-TOKEN'];
    renew();
  });
  if (!token && parent !== window) parent.postMessage('awaitsHeaders', '*');
  renew();
  setInterval(renew, 3000);`;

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
