import type { Picture, Pictures } from '@/ui/images';

/** Teaching aid, PDF, photo, exam paper. */
export const work_sources: Pictures<4> = [
  require('../../../assets/image/work/source_aid.png'),
  require('../../../assets/image/work/source_pdf.png'),
  require('../../../assets/image/work/source_photo.png'),
  require('../../../assets/image/work/source_exam.png'),
];

/** By page, by question. */
export const marking_ways: Pictures<2> = [
  require('../../../assets/image/work/mark_by_page.png'),
  require('../../../assets/image/work/mark_by_question.png'),
];

/** A form as it should be uploaded; 300 by 426. */
export const example_form: Picture = require('../../../assets/image/work/example_form.png');
