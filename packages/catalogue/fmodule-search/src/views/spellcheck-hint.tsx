import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PressArea, Typography} from '@lmco/dsgn-sstm/views';
import type {Spellcheck} from '@lmco/smodule-product-list-paginator';
import {useEffect} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {
  readonly spellcheck: Spellcheck;
  readonly onRendered: (spellcheck: Spellcheck) => void;
  readonly onOriginalPress: () => void;
};

/** Tells the customer that the query was corrected. A press searches for the original one. */
export const SpellcheckHint = ({spellcheck, onRendered, onOriginalPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  useEffect(() => onRendered(spellcheck), [onRendered, spellcheck]);
  if (spellcheck.isSoft) {
    return (
      <View style={styles.hint}>
        <Typography.BodyM testID="SearchSoftQuery">{t('spellcheck.softQuery')}</Typography.BodyM>
      </View>
    );
  }
  return (
    <PressArea
      onPress={onOriginalPress}
      style={({pressed}) => [styles.hint, pressed && styles.pressed]}
      testID="SearchOriginalQuery"
    >
      <Typography.BodyM>
        {t('spellcheck.correctedText')}
        <Typography.BodyMBold>{spellcheck.originalQuery}</Typography.BodyMBold>
      </Typography.BodyM>
    </PressArea>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  hint: {minHeight: 44, justifyContent: 'center', paddingHorizontal: paddings.x8, paddingBottom: paddings.x4},
  pressed: {opacity: 0.6},
}));
