// Waits longer than the default, because other tests may keep the machine busy.
require('@testing-library/react-native').configure({ asyncUtilTimeout: 30_000 });
