import type {Msg} from '../messages';
import type {State} from '../state';

export type BannerProps = {
  readonly state: State;
  readonly dispatch: (message: Msg) => void;
  /** Without it, the code can't be copied. */
  readonly onCopy?: ((promocode: string) => void) | undefined;
  readonly testID?: string | undefined;
};
