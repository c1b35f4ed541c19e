import {BaseModule, getSharedInstance, waitUntil} from '@lmco/core-runtime';
import {Keyboard} from 'react-native';
import {keyboard} from './keyboard';

/** Observes the on-screen keyboard. */
export class KeyboardModule extends BaseModule {
  static override readonly moduleName = 'keyboard';

  static get shared(): KeyboardModule {
    return getSharedInstance(KeyboardModule);
  }

  readonly height = this.createSignal(keyboard.getHeight());

  constructor() {
    super();
    this.addOnDisposeCb(keyboard.watch(height => this.height.set(height)));
  }

  /** Hides the keyboard and resolves when it is gone. */
  async dismiss(): Promise<void> {
    Keyboard.dismiss();
    await waitUntil(this.height, height => height <= 0);
  }
}
