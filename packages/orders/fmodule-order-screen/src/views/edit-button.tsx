import {IconNames} from '@lmco/dsgn-sstm';
import {ButtonRound} from '@lmco/dsgn-sstm/views';
import type {StyleProp, ViewStyle} from 'react-native';

type Props = {
  readonly accessibilityLabel: string;
  readonly containerStyles?: StyleProp<ViewStyle>;
  readonly prefixTestID: string;
  readonly onEdit: () => void;
};

/** A small pencil next to a value that can still be changed. */
export const EditButton = ({accessibilityLabel, containerStyles, prefixTestID, onEdit}: Props) => (
  <ButtonRound
    icon={IconNames.profileEdit16}
    size="s"
    style="secondary"
    accessibilityLabel={accessibilityLabel}
    containerStyle={containerStyles}
    onPress={onEdit}
    prefixTestID={prefixTestID}
  />
);
