/** The banks of iDEAL. An issuer code keeps its leading zeros. */
export const banks = [
  { id: 1, name: 'ABN AMRO', issuer: '0031' },
  { id: 2, name: 'ASN Bank', issuer: '0761' },
  { id: 3, name: 'bunq', issuer: '0802' },
  { id: 4, name: 'Handelsbanken', issuer: '0804' },
  { id: 5, name: 'ING Bank', issuer: '0721' },
  { id: 6, name: 'Knab', issuer: '0801' },
  { id: 7, name: 'Moneyou', issuer: '0803' },
  { id: 8, name: 'Rabobank', issuer: '0021' },
  { id: 9, name: 'Regiobank', issuer: '0771' },
  { id: 10, name: 'SNS Bank', issuer: '0751' },
  { id: 11, name: 'Triodos Bank', issuer: '0511' },
  { id: 12, name: 'Van Lanschot Bankiers', issuer: '0161' },
];
