import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {
  readonly state: string;
  readonly isSelecting: boolean;
  readonly onSelect: () => void;
  readonly onClose: () => void;
  readonly onAllPress: () => void;
};

const closing = {SELECTED: 'buttons.selected', COMPLETED: 'buttons.completed'} as const;

/** The button that selects the goal or closes the sheet, and the button that opens all goals. */
export const GoalButtons = ({state, isSelecting, onSelect, onClose, onAllPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.buttons}>
      {state === 'AVAILABLE' ? (
        <ButtonDefault title={t('buttons.available')} isLoading={isSelecting} onPress={onSelect} />
      ) : (
        <ButtonDefault
          title={t(state in closing ? closing[state as keyof typeof closing] : 'buttons.ok')}
          buttonStyle={state in closing ? 'primary' : 'secondary'}
          onPress={onClose}
        />
      )}
      <ButtonDefault title={t('buttons.toGoalsScreen')} buttonStyle="secondary" onPress={onAllPress} />
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({buttons: {gap: paddings.x4}}));
