import {lightColors} from '@lmco/core-theme';

// A closing sheet must not make the page scrollable, because the page would then move under the next press.
const style = document.createElement('style');
style.textContent = `
.sheet {position: absolute; inset: 0; z-index: 100; display: flex; flex-direction: column; justify-content: flex-end;
  overflow: hidden; overflow: clip}
.sheet-backdrop {position: absolute; inset: 0; animation: sheet-fade 200ms ease-out}
.sheet-card {position: relative; display: flex; flex-direction: column; max-height: calc(100% - 24px); outline: none;
  background: ${lightColors.surface.surfacePrimary}; border-radius: 20px 20px 0 0; overflow: hidden;
  animation: sheet-rise 260ms cubic-bezier(.2, 0, 0, 1); transition: transform 200ms cubic-bezier(.2, 0, 0, 1)}
.sheet-unasked > * {animation: sheet-hold 300ms}
.sheet-content {overflow-y: auto; overscroll-behavior: contain; padding-bottom: env(safe-area-inset-bottom)}
.sheet-card-full {height: 100%}
.sheet-list {flex: 1; min-height: 0; display: flex; flex-direction: column}
.sheet-leaving {pointer-events: none}
.sheet-leaving .sheet-card {animation: sheet-sink 200ms ease-in forwards}
.sheet-leaving .sheet-backdrop {animation: sheet-fade 200ms ease-in reverse forwards}
@keyframes sheet-rise {from {transform: translateY(100%)}}
@keyframes sheet-sink {to {transform: translateY(100%)}}
@keyframes sheet-hold {from, to {pointer-events: none}}
@keyframes sheet-fade {from {opacity: 0}}
@media (prefers-reduced-motion: reduce) {.sheet :not(.sheet-unasked > *) {animation-duration: 1ms !important; transition: none !important}}`;
document.head.append(style);
