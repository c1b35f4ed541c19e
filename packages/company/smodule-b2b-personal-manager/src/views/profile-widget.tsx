import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {personalManager} from '../ids';
import {msgs} from '../messages';
import {t} from '../texts';

const manager = createMemo(() => personalManager.read(stateProvider)?.data?.manager);

const write = () => personalManager.dispatch(msgs.selectContactOption('email'));
const callManager = () => personalManager.dispatch(msgs.selectContactOption('phone'));

/**
 * The manager of the company, with buttons to write and to call. The screen that shows it runs the module.
 */
export const PMProfileWidget = () => {
  const {styles} = useStyles(stylesheet);
  const {state} = useSignal(manager);
  if (!state) return null;
  return (
    <View style={styles.widget} testID="PersonalManager">
      <View style={styles.texts}>
        <Typography.H5Bold>{state.fullName}</Typography.H5Bold>
        <Typography.BodyM style={styles.description}>{t('widget.description')}</Typography.BodyM>
      </View>
      <View style={styles.buttons}>
        <View style={styles.button}>
          <ButtonDefault
            size="l"
            buttonStyle="secondary"
            title={t('widget.email')}
            onPress={write}
            prefixTestID="PersonalManagerEmail"
          />
        </View>
        <View style={styles.button}>
          <ButtonDefault
            size="l"
            buttonStyle="secondary"
            title={t('widget.phone')}
            onPress={callManager}
            prefixTestID="PersonalManagerPhone"
          />
        </View>
      </View>
    </View>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  widget: {gap: paddings.x8},
  texts: {gap: paddings.x2},
  description: {color: colors.text.textSecondary},
  buttons: {...components.row, gap: paddings.x4},
  button: {flex: 1},
}));
