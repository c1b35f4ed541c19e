import {BaseModule} from '@lmco/core-runtime';

/** Updates the current time once a minute. */
export class TimerModule extends BaseModule {
  static override readonly moduleName = 'timer';

  readonly now = this.createSignal(Date.now());
  private timer: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    super();
    this.addOnDisposeCb(this.stop);
  }

  start(): () => void {
    this.stop();
    this.waitForMinute();
    return this.stop;
  }

  readonly stop = (): void => {
    clearTimeout(this.timer);
    this.timer = undefined;
  };

  private waitForMinute(): void {
    const delay = Math.max(0, 60 - new Date().getSeconds()) * 1000;
    this.timer = setTimeout(() => {
      this.now.set(Date.now());
      this.waitForMinute();
    }, delay);
  }
}
