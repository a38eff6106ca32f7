// What a test waits for may take its time on a machine that is busy with other tests.
require('@testing-library/react-native').configure({ asyncUtilTimeout: 30_000 });
