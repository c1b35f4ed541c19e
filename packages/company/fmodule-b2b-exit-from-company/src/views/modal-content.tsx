import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ModalContainer} from '@lmco/dsgn-sstm/views';
import type {B2BCompany} from '@lmco/smodule-b2b-core';
import {buildStringWithDotSeparator, buildUIAddress} from '@lmco/utils-b2b';
import type {PropsWithChildren} from 'react';
import {View} from 'react-native';
import {t} from '../texts';
import {CompanyCard} from './company-card';

type Props = PropsWithChildren<{
  readonly title: string;
  readonly company: B2BCompany;
  /** `undefined` while the bottom sheet can't be closed. */
  readonly onPressClose?: (() => void) | undefined;
  readonly testID: string;
}>;

export const ModalContent = ({title, company, onPressClose, testID, children}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {name, inn, kpp, address} = company;
  const info = buildStringWithDotSeparator(
    {prefix: t('company.inn'), str: inn},
    {prefix: t('company.kpp'), str: kpp},
  );
  return (
    <ModalContainer
      onOverlayPress={onPressClose}
      isRoundedTopAndroid
      prefixTestID={testID}
      modalHeader={{
        type: 'BottomSheetHeader',
        title,
        hasCloseButton: true,
        onClosePress: onPressClose,
        closeButtonProps: {isDisabled: onPressClose === undefined},
        closeButtonAccessibilityLabel: t('header.close'),
      }}
    >
      <View style={styles.content}>
        <CompanyCard name={name} info={info} address={buildUIAddress(address)} />
        {children}
      </View>
    </ModalContainer>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  content: {gap: paddings.x8, paddingHorizontal: paddings.x8, paddingBottom: paddings.x8},
}));
