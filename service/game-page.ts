import {pageFont} from './page-font';
import {picturePath, withoutBackground} from './world/pictures';

/** The emoji that the player should catch, and the one to avoid. */
const FOOD = ['🍎', '🥐', '🧀', '🍓', '🥕', '🍕', '🥑', '🍩', '🍅', '🥦'];
const OBSTACLE = '🌵';

const GAME_SECONDS = 45;
export const POINTS_FOR_PROMO_CODE = 20;
/** No more food than this falls in one game. */
export const MAX_POINTS = 90;

const emojiPictureOf = (emoji: string) => picturePath(withoutBackground(emoji), 'bare', 240);

const style = `${pageFont}
  * {box-sizing: border-box; margin: 0; -webkit-tap-highlight-color: transparent}
  html, body {height: 100%; overflow: hidden; overscroll-behavior: none}
  body {font: 17px/1.35 Onest, system-ui, sans-serif; color: #24282b; background: linear-gradient(#e1f1f2, #f2f5f7 60%, #d3fad6); user-select: none; -webkit-user-select: none; touch-action: none}
  canvas {position: absolute; inset: 0; width: 100%; height: 100%; touch-action: none}
  #score, #time {position: absolute; top: calc(env(safe-area-inset-top) + 12px); left: 16px; min-width: 56px; padding: 8px 14px; border-radius: 20px; background: #fff; font-weight: 600; text-align: center; font-variant-numeric: tabular-nums}
  #time {left: 88px; color: #4d565c; font-weight: 400}
  main {position: absolute; left: 16px; right: 16px; top: 50%; max-width: 360px; margin: 0 auto; transform: translateY(-50%); padding: 24px; border-radius: 24px; background: #fff; text-align: center; box-shadow: 0 8px 32px rgb(36 40 43 / 12%)}
  main[hidden] {display: none}
  h1 {font-size: 24px; line-height: 1.25; margin-bottom: 8px}
  p {color: #4d565c; text-wrap: balance}
  button {display: block; width: 100%; min-height: 56px; margin-top: 12px; border: 0; border-radius: 28px; font: inherit; font-weight: 600; color: inherit; background: #f2f5f7; cursor: pointer}
  button.main {background: #4be340}
  p + button {margin-top: 24px}
  :focus-visible {outline: 2px solid #24282b; outline-offset: 2px}`;

const script = `
  const LASTS = ${GAME_SECONDS}, ENOUGH = ${POINTS_FOR_PROMO_CODE}, BAD = ${JSON.stringify(emojiPictureOf(OBSTACLE))};
  const GOOD = ${JSON.stringify(FOOD.map(emojiPictureOf))};
  const load = src => Object.assign(new Image(), {src});
  const basket = load(${JSON.stringify(emojiPictureOf('🧺'))}), bad = load(BAD), good = GOOD.map(load);
  const canvas = document.querySelector('canvas'), brush = canvas.getContext('2d');
  const card = document.querySelector('main'), find = id => document.getElementById(id);
  let width = 0, height = 0, token, best = 0;

  const notifyApp = event => {
    const text = JSON.stringify(event);
    if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(text);
    else if (parent !== window) parent.postMessage(text, '*');
  };
  addEventListener('message', ({data}) => {
    try {
      const message = JSON.parse(data);
      if (message.type === 'token') token = message.token;
    } catch {}
  });
  notifyApp({type: 'ready'});

  const resizeCanvas = () => {
    const scale = Math.min(devicePixelRatio, 2);
    width = innerWidth;
    height = innerHeight;
    canvas.width = width * scale;
    canvas.height = height * scale;
    brush.setTransform(scale, 0, 0, scale, 0, 0);
  };
  addEventListener('resize', resizeCanvas);
  resizeCanvas();

  // Sizes follow the window, so that a small phone is as hard as a large one.
  const itemSize = () => Math.min(64, Math.max(44, width * 0.14));
  const basketSize = () => itemSize() * 1.7;
  let x = width / 2, targetX = x, items = [], scoreLabels = [], score = 0, left = 0, next = 0, last = 0, frame = 0;

  const moveBasket = ({clientX}) => { targetX = clientX; };
  canvas.addEventListener('pointerdown', moveBasket);
  canvas.addEventListener('pointermove', event => { if (event.buttons || event.pointerType === 'mouse') moveBasket(event); });
  const steps = {ArrowLeft: -1, ArrowRight: 1};
  addEventListener('keydown', event => {
    if (steps[event.key]) targetX = Math.min(width, Math.max(0, targetX + steps[event.key] * width / 6));
  });

  const draw = (picture, at, top, size) => {
    if (picture.complete && picture.naturalWidth) brush.drawImage(picture, at - size / 2, top - size / 2, size, size);
  };

  const drawFrame = now => {
    const passed = Math.min(0.05, (now - last) / 1000);
    last = now;
    left -= passed;
    next -= passed;
    const speedFactor = 1 + (1 - left / LASTS) * 1.1;
    if (next <= 0 && left > 1.2) {
      next = 0.62 / speedFactor;
      const isBad = Math.random() < 0.18;
      items.push({
        isBad,
        picture: isBad ? bad : good[Math.floor(Math.random() * good.length)],
        x: itemSize() / 2 + Math.random() * (width - itemSize()),
        y: -itemSize(),
        speed: height * (0.34 + Math.random() * 0.12) * speedFactor,
      });
    }
    x += (Math.min(width - basketSize() / 2, Math.max(basketSize() / 2, targetX)) - x) * Math.min(1, passed * 18);
    const rim = height - basketSize() * 0.95;
    items = items.filter(item => {
      const before = item.y;
      item.y += item.speed * passed;
      const isCaught = before <= rim && item.y > rim && Math.abs(item.x - x) < basketSize() * 0.56;
      if (isCaught) {
        score = Math.max(0, score + (item.isBad ? -3 : 1));
        scoreLabels.push({x: item.x, y: rim - 12, text: item.isBad ? '−3' : '+1', color: item.isBad ? '#d0132c' : '#16803a', life: 0.6});
        if (item.isBad) navigator.vibrate?.(30);
      }
      return !isCaught && item.y < height + itemSize();
    });
    brush.clearRect(0, 0, width, height);
    for (const item of items) draw(item.picture, item.x, item.y, itemSize());
    draw(basket, x, height - basketSize() * 0.62, basketSize());
    brush.font = '600 22px Onest, system-ui, sans-serif';
    brush.textAlign = 'center';
    scoreLabels = scoreLabels.filter(scoreLabel => (scoreLabel.life -= passed) > 0);
    for (const scoreLabel of scoreLabels) {
      brush.globalAlpha = Math.min(1, scoreLabel.life * 3);
      brush.fillStyle = scoreLabel.color;
      brush.fillText(scoreLabel.text, scoreLabel.x, scoreLabel.y - (0.6 - scoreLabel.life) * 40);
    }
    brush.globalAlpha = 1;
    find('score').textContent = score;
    find('time').textContent = Math.max(0, Math.ceil(left)) + ' с';
    if (left > 0) frame = requestAnimationFrame(drawFrame);
    else finish();
  };

  const start = () => {
    card.hidden = true;
    items = [];
    scoreLabels = [];
    score = 0;
    next = 0.3;
    left = LASTS;
    last = performance.now();
    cancelAnimationFrame(frame);
    frame = requestAnimationFrame(drawFrame);
  };

  const showCard = (title, text, buttons) => {
    card.replaceChildren();
    const add = (name, content, fields) => card.append(Object.assign(document.createElement(name), {textContent: content}, fields));
    add('h1', title);
    add('p', text);
    for (const [index, [name, press]] of buttons.entries())
      add('button', name, {type: 'button', className: index === 0 ? 'main' : '', onclick: press});
    card.hidden = false;
  };

  const close = ['К покупкам', () => notifyApp({type: 'close'})];
  const playAgain = ['Ещё раз', start];
  const points = count => count + '\\u00a0' + ({one: 'очко', few: 'очка'}[new Intl.PluralRules('ru').select(count)] || 'очков');

  const finish = async () => {
    const finalScore = score;
    best = Math.max(best, finalScore);
    const recordText = () => 'Ваш рекорд\\u00a0— ' + points(best);
    if (finalScore < ENOUGH || !token) {
      showCard(points(finalScore), finalScore < ENOUGH ? 'До промокода не\\u00a0хватило ' + (ENOUGH - finalScore) + '. Ещё разок?' : recordText(), [playAgain, close]);
      if (!token) return;
    } else showCard(points(finalScore), 'Считаем награду…', [playAgain]);
    try {
      const answer = await fetch('results', {
        method: 'POST',
        headers: {'Content-Type': 'application/json', 'Game-Token': token},
        body: JSON.stringify({points: finalScore}),
      });
      if (!answer.ok) throw new Error(String(answer.status));
      const result = await answer.json();
      best = Math.max(best, result.best);
      // The player may have started the next game already.
      if (card.hidden || finalScore < ENOUGH) return;
      if (result.promoCode)
        showCard(points(finalScore), 'Промокод ваш: он ждёт в\\u00a0приложении', [
          ['Забрать промокод', () => notifyApp({type: 'openLink', url: 'lumeco://promotion_code/' + encodeURIComponent(result.promoCode) + '?promoModal=true'})],
          playAgain,
        ]);
      else showCard(points(finalScore), recordText(), [playAgain, close]);
    } catch {
      if (!card.hidden && finalScore >= ENOUGH)
        showCard(points(finalScore), 'Не получилось сохранить результат. Проверьте интернет', [['Сохранить ещё раз', () => { score = finalScore; finish(); }], playAgain]);
    }
  };

  showCard('Поймайте ужин', 'Ведите корзину пальцем и\\u00a0ловите продукты. Кактусы лучше пропускать. ' + ENOUGH + '\\u00a0очков\\u00a0— и\\u00a0промокод ваш', [['Играть', start]]);`;

/** A mini-game that is played with one finger and takes less than a minute. */
export const gamePage = `<!doctype html>
<html lang="ru">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1, viewport-fit=cover">
<title>Поймайте ужин</title>
<style>${style}</style>
<canvas aria-hidden="true"></canvas>
<div id="score" aria-live="off">0</div><div id="time">${GAME_SECONDS} с</div>
<main></main>
<script>${script}</script>`;
