import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonText} from '@lmco/dsgn-sstm/views';
import {TextWithVektoIcon} from '@lmco/fmodule-olva-loyalty-balance/views';
import {useState} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

const SHOWN = 2;

type Props = {
  readonly data: readonly string[];
  readonly isCompleted: boolean;
  readonly isCompositeGoal?: boolean;
};

const useRenderNote = (isCompleted: boolean, isCompositeGoal: boolean) => {
  const {styles, theme} = useStyles(stylesheet, {isCompleted, isCompositeGoal});
  const renderNote = (text: string) => (
    <View key={text} style={styles.note}>
      <TextWithVektoIcon text={text} textStyle={styles.text} iconColor={theme.colors.text.textPrimary} />
    </View>
  );
  return {styles, renderNote};
};

/** Conditions of the goal, such as which purchases count. The first two are the most important. */
export const Notes = ({data, isCompleted, isCompositeGoal = false}: Props) => {
  const {styles, renderNote} = useRenderNote(isCompleted, isCompositeGoal);
  const [isWhole, setWhole] = useState(false);
  if (data.length === 0) return null;
  return (
    <View style={styles.notes}>
      {data.slice(0, isWhole ? data.length : SHOWN).map(renderNote)}
      {data.length > SHOWN ? (
        <ButtonText
          size="s"
          title={t(isWhole ? 'notes.hide' : 'notes.more')}
          disableAlignSelf
          onPress={() => setWhole(!isWhole)}
        />
      ) : null}
    </View>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings, typography}) => ({
  notes: {...components.aic, gap: paddings.x2},
  note: {flexDirection: 'row', justifyContent: 'center', maxWidth: '100%'},
  text: {
    textAlign: 'center',
    variants: {
      isCompleted: {true: typography.BodyL, false: typography.BodyM},
      isCompositeGoal: {
        true: {color: colors.text.textPrimary},
        false: {color: colors.text.textSecondary},
      },
    },
  },
}));
