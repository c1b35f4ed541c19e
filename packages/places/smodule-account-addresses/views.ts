export {
  connectToAccountAddresses,
  useAccountAddressesModule,
  useCheckAccountAddressesEnabled,
} from './src/views/binding';
