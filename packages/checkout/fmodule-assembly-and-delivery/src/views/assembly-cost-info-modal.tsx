import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, ModalContainer, Typography} from '@lmco/dsgn-sstm/views';
import {useNavigation} from '@lmco/smodule-navigation/views';
import {View} from 'react-native';
import {MODAL_ASSEMBLY_COST_INFO} from '../ids';
import {assembly} from '../texts';

export {assembly} from '../texts';

/** Explains why the assembly of an order costs money. */
export const AssemblyCostInfoModal = () => {
  const {styles} = useStyles(stylesheet);
  const navigation = useNavigation();
  const close = () => navigation.goBack();
  return (
    <ModalContainer
      onOverlayPress={close}
      isRoundedTopAndroid
      prefixTestID={MODAL_ASSEMBLY_COST_INFO}
      modalHeader={{type: 'BottomSheetHeader', title: assembly('title')}}
    >
      <View style={styles.body}>
        <Typography.BodyM>{assembly('description')}</Typography.BodyM>
        <Typography.BodyM style={styles.quiet}>
          {assembly('postDescription').replace('\n ', '\n')}
        </Typography.BodyM>
        <ButtonDefault
          size="l"
          buttonStyle="secondary"
          title={assembly('buttonTitle')}
          onPress={close}
          prefixTestID={MODAL_ASSEMBLY_COST_INFO}
        />
      </View>
    </ModalContainer>
  );
};

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  body: {gap: paddings.x6, paddingHorizontal: paddings.x8, paddingBottom: paddings.x8},
  quiet: {color: colors.text.textSecondary, marginBottom: paddings.x4},
}));
