import { startSchool } from '../../school/server/startSchool';

// A journey's school, with built-ins that the phone lacks; it ends with the journey.
process.on('disconnect', () => process.exit());
void startSchool().then(({ address }) => process.send!(address));
