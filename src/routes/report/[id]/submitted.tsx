export { ReportSubmitted as default } from '@/safety/report/ReportSubmitted';
