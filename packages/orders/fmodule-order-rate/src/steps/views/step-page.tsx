import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {
  BottomBar,
  ButtonDefault,
  ButtonRound,
  KeyboardAvoider,
  useDoublePressGuard,
} from '@lmco/dsgn-sstm/views';
import type {ReactNode} from 'react';
import {useEffect, useState} from 'react';
import {ScrollView, View} from 'react-native';
import {t} from '../../texts';
import {ConfirmationModal} from '../../views/confirmation-modal';

type Props = {
  readonly testID: string;
  /** Missing on the first step. */
  readonly onBack?: () => void;
  readonly onClose: () => void;
  /** Whether the customer has entered something that would be lost. */
  readonly hasUnsentInput?: boolean;
  readonly button: {
    readonly title: string;
    readonly isDisabled?: boolean;
    readonly isLoading?: boolean;
    readonly onPress: () => void;
  };
  readonly children: ReactNode;
};

/** The frame of all steps, with the buttons to go back, close and continue. */
export const StepPage = ({testID, onBack, onClose, hasUnsentInput = false, button, children}: Props) => {
  const {styles} = useStyles(stylesheet);
  const [isLeaving, setLeaving] = useState(false);
  // "Отправить" appears where "Дальше" was, so the second half of a double press would send the rating
  // without its comment.
  const [isAppearing, setComing] = useState(true);
  useEffect(() => setComing(false), []);
  const isPressedBefore = useDoublePressGuard(isAppearing);
  const {title, onPress, ...state} = button;
  return (
    <KeyboardAvoider style={styles.screen} testID={testID}>
      <View style={styles.header}>
        {onBack ? (
          <ButtonRound icon={IconNames.arrowsArrowLeft24} style="secondary" onPress={onBack} />
        ) : (
          <View />
        )}
        <ButtonRound
          icon={IconNames.lineCross24}
          style="secondary"
          accessibilityLabel={t('close')}
          onPress={() => (hasUnsentInput ? setLeaving(true) : onClose())}
          prefixTestID={`${testID}Close`}
        />
      </View>
      <ScrollView contentContainerStyle={styles.content}>{children}</ScrollView>
      <BottomBar>
        <View style={styles.button}>
          <ButtonDefault
            size="xl"
            title={{text: title, style: 'semibold'}}
            {...state}
            onPress={() => isPressedBefore || onPress()}
            prefixTestID={`${testID}Next`}
          />
        </View>
      </BottomBar>
      <ConfirmationModal isVisible={isLeaving} onStay={() => setLeaving(false)} onLeave={onClose} />
    </KeyboardAvoider>
  );
};

const stylesheet = createStyleSheet(({colors, components, paddings}, {insets}) => ({
  screen: {flex: 1, backgroundColor: colors.surface.surfacePrimary},
  header: {
    ...components.rowSB,
    paddingTop: insets.top + paddings.x4,
    paddingHorizontal: paddings.x8,
  },
  content: {flexGrow: 1, justifyContent: 'center', paddingVertical: paddings.x8},
  button: {flex: 1},
}));
