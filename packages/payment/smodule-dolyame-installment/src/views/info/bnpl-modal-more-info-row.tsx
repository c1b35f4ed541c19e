import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {t} from '../../texts';

const LINE = 16;

/** A link to the page with all details. */
export const BNPLModalMoreInfoRow = ({onLinkPress}: {readonly onLinkPress: () => void}) => {
  const {styles} = useStyles(stylesheet);
  const text = `${t('serviceMoreInfo.generalText')} `;
  const link = t('serviceMoreInfo.linkText');
  return (
    <PressArea aria-label={text + link} drawnHeight={LINE} onPress={onLinkPress}>
      <Typography.BodyS style={styles.text}>
        {text}
        <Typography.BodyS style={styles.link}>{link}</Typography.BodyS>
      </Typography.BodyS>
    </PressArea>
  );
};

const stylesheet = createStyleSheet(({colors}) => ({
  text: {color: colors.text.textSecondary},
  link: {color: colors.text.textSecondary, textDecorationLine: 'underline', textDecorationStyle: 'solid'},
}));
