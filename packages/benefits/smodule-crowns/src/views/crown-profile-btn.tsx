import {PressArea} from '@lmco/dsgn-sstm/views';
import {AnimatedCrown} from './animated-crown';

type Props = {readonly handlePress: () => void; readonly accessibilityLabel: string};

export const CrownProfileBtn = ({handlePress, accessibilityLabel}: Props) => (
  <PressArea onPress={handlePress} role="button" aria-label={accessibilityLabel} testID="CrownProfileBtn">
    <AnimatedCrown />
  </PressArea>
);
