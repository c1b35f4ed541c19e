import {EIllustrations} from '@lmco/dsgn-sstm';
import {ZeroScreen} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';

type Props = {
  readonly testID: string;
  readonly title: string;
  readonly message: string;
  readonly buttonText: string;
  readonly onButtonPress: () => void;
};

/** Shown in place of a screen that has failed to load. */
export const ScreenPlaceholder = ({testID, title, message, buttonText, onButtonPress}: Props) => (
  <ZeroScreen
    illustration={EIllustrations.IllustrationRedesignZeroScreen404}
    title={title}
    subtitle={message}
    primaryButton={{
      title: {text: buttonText, style: 'semibold'},
      onPress: onButtonPress,
      prefixTestID: combineTestID(testID, 'Button'),
    }}
  />
);
