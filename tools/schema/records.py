"""Writes a struct for each record, its pack and unpack functions, and the field table that describes it."""
import itertools

from cpp import function, header_file, in_namespace, indented, quoted
from model import BATTLE_ROWS, CLIENT_ROWS, NUMBERS, TEXT, Form, header_path

SUCCESS = "return PbError::PB_NO_ERROR;"
# A fixed array of numbers up to this length shares one check for room with its neighbours.
MAX_UNROLLED_ARRAY = 4


def element_type(record, field):
    if field.meaning:
        return f"EnumField<{CLIENT_ROWS}::{field.meaning}, {NUMBERS[field.type].cpp_type}>"
    if field.is_number:
        return NUMBERS[field.type].cpp_type
    # Records are always qualified, because a field may be named like its type.
    return "std::string" if field.type == TEXT else f"{record.namespace}::{field.type}"


def record_header(record):
    lines = [f"struct {record.name} {{", *indented(constants(record)), ""]
    lines += indented(member(record, field) for field in record.fields if field.form is not Form.COUNT)
    lines += ["", *indented(count_accessor(field) for field in record.fields if field.form is Form.COUNT)]
    lines += indented([f"PbResult pack({parameters(record, 'PbWriteBuf& out')}) const;",
                       f"PbResult unpack({parameters(record, 'PbReadBuf& in')});"])
    return header_file(includes(record), in_namespace(record.namespace, [*lines, "};"]))


def includes(record):
    yield quoted("GameProto/codec/Record.h")
    if record.answer_name:
        yield quoted(header_path(record.namespace, record.answer_name))
    for field in record.fields:
        if field.meaning:
            yield quoted("GameProto/codec/EnumField.h")
            yield quoted(header_path(CLIENT_ROWS, field.meaning))
        if field.is_record:
            yield quoted(header_path(record.namespace, field.type))
        if field.type == "fp":
            yield quoted("QorFixLib/FP.h")


def constants(record):
    yield "static const RecordType kType;"
    if record.command:
        yield f"static constexpr uint16_t kCmd = {record.command};"
        yield f"static constexpr uint16_t kAnswerCmd = {record.answer};"
    if record.answer_name:
        yield f"using AnswerType = {record.namespace}::{record.answer_name};"
    if record.push:
        yield f"static constexpr uint16_t kPushCmd = {record.push};"
    if record.is_table:
        family = "Battle" if record.namespace == BATTLE_ROWS else "Client"
        yield f'static constexpr const char* kName = "{record.name}";'
        yield f"static constexpr TableFamily kFamily = TableFamily::{family};"
    if record.key and record.namespace != BATTLE_ROWS:
        yield f"static constexpr size_t kKeyColumnCount = {len(record.key)};"


def member(record, field):
    element = element_type(record, field)
    if field.form is Form.FIXED_ARRAY:
        return f"std::array<{element}, {field.limit}> {field.name}{{}};"
    if field.form is Form.LIST:
        return f"List<{element}> {field.name};  // At most {field.limit}."
    return f"{element} {field.name} = 0;" if field.is_number else f"{element} {field.name};"


def count_accessor(count):
    number = NUMBERS[count.type].cpp_type
    return f"{number} {count.name}() const {{ return static_cast<{number}>({count.partner}.size()); }}"


def parameters(record, buffer):
    return f"{buffer}, int32_t selector" if record.is_union else buffer


def record_definitions(record):
    if record.is_union:
        pack_body, unpack_body = union_body(record, "pack(out)"), union_body(record, "unpack(in)")
    else:
        pack_body, unpack_body = steps(record, "pack"), count_variables(record) + steps(record, "unpack")
    return (function(f"PbResult {record.name}::pack({parameters(record, 'PbWriteBuf& out')}) const", pack_body)
            + function(f"PbResult {record.name}::unpack({parameters(record, 'PbReadBuf& in')})", unpack_body)
            + field_table(record))


def union_body(union, call):
    return [f"if (selector == {field.limit}) return {field.name}.{call};" for field in union.fields] + [SUCCESS]


def count_variables(record):
    return [f"{NUMBERS[field.type].cpp_type} sizeOf{field.partner} = 0;"
            for field in record.fields if field.form is Form.COUNT]


def steps(record, direction):
    """The statements of pack or unpack; each run of neighbouring numbers is one call."""
    calls = []
    for is_run, fields in itertools.groupby(record.fields, joins_run):
        if is_run:
            numbers = ", ".join(number for field in fields for number in numbers_of(field, direction))
            calls.append(f"out.write({numbers})" if direction == "pack" else f"in.read({numbers})")
        else:
            calls += [call_for(field, direction) for field in fields]
    return [f"PB_TRY({call});" for call in calls] + [SUCCESS]


def joins_run(field):
    if field.form is Form.FIXED_ARRAY:
        return field.is_number and field.limit <= MAX_UNROLLED_ARRAY
    return field.is_number and field.form is not Form.LIST


def numbers_of(field, direction):
    if field.form is Form.FIXED_ARRAY:
        return [f"{field.name}[{index}]" for index in range(field.limit)]
    if field.form is Form.COUNT:
        return [f"{field.name}()" if direction == "pack" else f"sizeOf{field.partner}"]
    return [f"{field.name}.number" if field.meaning else field.name]


def call_for(field, direction):
    buffer = "out" if direction == "pack" else "in"
    helper = f"Codec::{direction.capitalize()}"
    max_text = f", {field.max_text}" if field.type == TEXT else ""
    if field.form is Form.FIXED_ARRAY:
        return f"{helper}Each({buffer}, {field.name}{max_text})"
    if field.form is Form.LIST:
        size = "" if direction == "pack" else f", sizeOf{field.name}"
        return f"{helper}List({buffer}, {field.name}{size}, {field.limit}{max_text})"
    if field.form is Form.OPTIONAL:
        return f"{helper}Optional({buffer}, {field.name}, {field.partner})"
    if field.form is Form.UNION:
        return f"{field.name}.{direction}({buffer}, {field.partner})"
    return f"{helper}({buffer}, {field.name}{max_text})"


def field_table(record):
    rows = [f"{{{', '.join(field_description(record, field))}}},"
            for field in record.fields if field.form not in (Form.COUNT, Form.FLAG)]
    operations = "nullptr" if record.is_union else f"&Codec::kOperations<{record.name}>"
    return [f"constexpr RecordField kFieldsOf{record.name}[] = {{", *indented(rows), "};",
            f'constinit const RecordType {record.name}::kType{{"{record.name}", sizeof({record.name}), '
            f"kFieldsOf{record.name}, {operations}, {record.command}, {record.answer}}};", ""]


def field_description(record, field):
    yield f'.name = "{field.name}"'
    yield f".offset = offsetof({record.name}, {field.name})"
    yield f".kind = ValueKind::{value_kind(field)}"
    yield f".form = FieldForm::{field.form.value}"
    if field.limit:
        yield f".limit = {field.limit}"
    if field.max_text:
        yield f".maxTextSize = {field.max_text}"
    if field.is_record:
        yield f".record = &{element_type(record, field)}::kType"
    if field.form is Form.LIST:
        yield f".list = &Codec::kListAccess<{element_type(record, field)}>"
    if field.form in (Form.OPTIONAL, Form.UNION):
        yield f".controlOffset = offsetof({record.name}, {field.partner})"
        yield f".controlKind = ValueKind::{value_kind(record.field_named(field.partner))}"


def value_kind(field):
    if field.is_number:
        return NUMBERS[field.type].value_kind
    return "Text" if field.type == TEXT else "Record"
