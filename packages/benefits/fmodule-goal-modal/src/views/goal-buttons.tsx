import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {
  readonly state: string;
  readonly isSelecting: boolean;
  readonly onSelect: () => void;
  readonly onClose: () => void;
  readonly onAllGoalsPress: () => void;
};

const CLOSE_BUTTON_TEXTS = {SELECTED: 'buttons.selected', COMPLETED: 'buttons.completed'} as const;

/** The button that selects the goal or closes the sheet, and the button that opens all goals. */
export const GoalButtons = ({state, isSelecting, onSelect, onClose, onAllGoalsPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.buttons}>
      {state === 'AVAILABLE' ? (
        <ButtonDefault title={t('buttons.available')} isLoading={isSelecting} onPress={onSelect} />
      ) : (
        <ButtonDefault
          title={t(
            state in CLOSE_BUTTON_TEXTS
              ? CLOSE_BUTTON_TEXTS[state as keyof typeof CLOSE_BUTTON_TEXTS]
              : 'buttons.ok',
          )}
          buttonStyle={state in CLOSE_BUTTON_TEXTS ? 'primary' : 'secondary'}
          onPress={onClose}
        />
      )}
      <ButtonDefault title={t('buttons.toGoalsScreen')} buttonStyle="secondary" onPress={onAllGoalsPress} />
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({buttons: {gap: paddings.x4}}));
