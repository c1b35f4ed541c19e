import {generateTranslation} from '@lmco/core-translation';
import {asyncAlert} from '@lmco/effects-async-alert';
import {setCallNotifier} from '@lmco/effects-device';

const {t} = generateTranslation(
  {ru: {translation: {calls: {fromComputer: 'Если компьютер не звонит, наберите номер на телефоне'}}}},
  'calls',
);

// Most computers can't call, so the customer has to see the number.
setCallNotifier(phone => {
  if (!matchMedia('(hover: hover) and (pointer: fine)').matches) return;
  const shownPhone = phone.replace(/^\+7(\d{3})(\d{3})-?(\d\d)-?(\d\d)$/, '+7 $1 $2-$3-$4');
  void asyncAlert(shownPhone, t('fromComputer'));
});
