import {ButtonDefault} from '@lmco/dsgn-sstm/views';
import type {Ref} from 'react';
import {View} from 'react-native';

type Props = {
  readonly ref?: Ref<View>;
  /** Title of the button. */
  readonly buttonState?: string | undefined;
  readonly isLoading?: boolean;
  readonly isDisabled?: boolean;
  readonly onPress: () => void;
  readonly marginBottom?: number;
  readonly testID?: string;
};

/** The button by which the customer tells the store that they have arrived. */
export const HereIComeButton = ({
  ref,
  buttonState = '',
  isLoading = false,
  isDisabled = false,
  onPress,
  marginBottom = 0,
  testID,
}: Props) => (
  <View ref={ref} style={{marginBottom}} testID={testID}>
    <ButtonDefault
      size="l"
      title={{text: buttonState, style: 'semibold'}}
      isLoading={isLoading}
      isDisabled={isLoading || isDisabled}
      onPress={onPress}
    />
  </View>
);
